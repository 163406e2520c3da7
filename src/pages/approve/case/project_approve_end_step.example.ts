/**
 * A fixed example with nothing but an `id`.
 */
export default { id: 8032 }
