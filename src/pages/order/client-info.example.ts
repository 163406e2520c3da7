/**
 * Sample ids of an order and a client, given together.
 */
export default { order_id: 7014, client_id: 3033 }
