/**
 * Sample page parameters: the id of one borrowing.
 */
export default { id: 9801 }
