/**
 * Example parameters for a page, naming one approval by approveId alone.
 */
export default { approveId: 8959 }
