/**
 * Example parameters holding one approveId and nothing about the application itself.
 */
export default { approveId: 8965 }
