/**
 * Supplies an example `code` for a legal text, `privacy_policy`.
 */
export default { code: 'privacy_policy' }
