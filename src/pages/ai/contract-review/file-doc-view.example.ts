/**
 * Sample parameters that open the document view on one detail.
 */
export default { detailId: 85001 }
