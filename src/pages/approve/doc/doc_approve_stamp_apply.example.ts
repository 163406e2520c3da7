/**
 * Holds a single approval id, 8960, as plain data.
 */
export default { approveId: 8960 }
