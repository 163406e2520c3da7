/**
 * Holds a single approval id, 8961, as plain data.
 */
export default { approveId: 8961 }
