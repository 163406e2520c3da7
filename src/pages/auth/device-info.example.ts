/**
 * Example parameters for a device other than the one in use.
 */
export default { id: 1, is_current_device: false }
