/**
 * Sample that carries a bare ID and nothing else.
 */
export default { id: 8201 }
