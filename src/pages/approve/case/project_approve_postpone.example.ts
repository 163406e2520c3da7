/**
 * A single fixed example `id`, exported as an object.
 */
export default { id: 8038 }
