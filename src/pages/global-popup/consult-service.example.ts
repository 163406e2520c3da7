/**
 * An example order for the popup, with its client, its service and its price.
 */
export default {
  id: 7001,
  tab: 0,
  ext: {
    user: { name: '李望舒', user_id: 3028 },
    createtime: 1_798_761_600,
    order_no: 'DD202701017001',
    service_info: { image: '/static/icon.svg', name: '合同审查', item_name: '民间借贷合同', price: 299 },
  },
}
