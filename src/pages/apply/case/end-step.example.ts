/**
 * A fixed example `id`, exported as the only field of an object.
 */
export default { id: 5001 }
