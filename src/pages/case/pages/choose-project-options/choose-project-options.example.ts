/**
 * Sample page parameters: a type and a switch for the flattened checked mode.
 */
export default { type: 'all_category', flattenedCheckedMode: true }
