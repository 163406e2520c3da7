/**
 * Example parameters in which id and approveId carry the same number.
 */
export default { approveId: 8018, id: 8018 }
