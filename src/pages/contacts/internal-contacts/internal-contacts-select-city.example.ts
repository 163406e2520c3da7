/**
 * Supplies sample directory parameters with no city chosen yet.
 */
export default { name: '法院', code: 3, default_city: '' }
