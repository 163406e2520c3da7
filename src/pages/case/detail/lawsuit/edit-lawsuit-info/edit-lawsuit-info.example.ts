/**
 * Holds example parameters: the id and type of one lawsuit stage.
 */
export default { id: 5501, type: 1 }
