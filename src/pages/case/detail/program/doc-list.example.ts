/**
 * Holds one example parameter, the id 6010.
 */
export default { id: 6010 }
