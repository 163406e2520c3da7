/**
 * Sample parameters: a numeric id, a module and a function name.
 */
export default { id: 5001, module: 'project', fn: 'getDynamicLogList' }
