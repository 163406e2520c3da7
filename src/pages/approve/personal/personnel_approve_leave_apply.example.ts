/**
 * Example parameters that point to one application through approveId, without an id.
 */
export default { approveId: 8964 }
