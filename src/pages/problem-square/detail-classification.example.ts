/**
 * Exports one sample category as plain data, a code with its name.
 */
export default { code: 1, name: '合同纠纷' }
