/**
 * Example parameters that leave the project out and give only approveId.
 */
export default { approveId: 8957 }
