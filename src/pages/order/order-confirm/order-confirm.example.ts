/**
 * Sample `par` for confirming an order, merged from product ids and displayed texts.
 */
const product = { serviceId: 8301, categoryId: 31, defaultInfo: { id: 81010 }, price: 299 }
const shown = {
  pic: '/static/icon.svg',
  name: '合同审查',
  specs_names: '民间借贷合同',
  unit: '份',
}

export default { par: { userId: 3030, ...product, ...shown } }
