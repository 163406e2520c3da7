/**
 * Supplies an example `mobile` number as the default export.
 */
export default { mobile: '13800000001' }
