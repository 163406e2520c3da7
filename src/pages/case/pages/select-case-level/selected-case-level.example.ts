/**
 * Supplies a sample list with a single level already picked.
 */
export default { dataList: [{ value: 18, label: '法律援助' }] }
