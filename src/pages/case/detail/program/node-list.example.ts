/**
 * Holds example parameters: a node's title, id and index.
 */
export default { title: '立案', id: 40001, index: 0 }
