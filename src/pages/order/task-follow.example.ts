/**
 * A sample id, given here as the sole parameter.
 */
export default { id: 5270 }
