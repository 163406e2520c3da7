/**
 * The id of the document that the example opens.
 */
export default { id: 60_003 }
