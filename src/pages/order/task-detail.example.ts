/**
 * A sample id, the one value this example supplies.
 */
export default { id: 5262 }
