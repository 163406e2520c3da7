/**
 * A sample order id, the one value given here.
 */
export default { order_id: 7014 }
