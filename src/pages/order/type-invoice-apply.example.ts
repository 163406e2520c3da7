/**
 * A sample id, the single parameter in this example.
 */
export default { id: 7701 }
