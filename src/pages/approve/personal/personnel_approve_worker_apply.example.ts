/**
 * Example parameters with only the approveId of the application to open.
 */
export default { approveId: 8963 }
