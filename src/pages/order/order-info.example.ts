/**
 * A sample order id, and nothing else, as parameters.
 */
export default { order_id: 7005 }
