/**
 * Supplies a sample list with a single cause already picked.
 */
export default { dataList: [{ value: 1, label: '合同纠纷' }] }
