/**
 * Sample that points at message 1 of dialog 8201, with a keyword.
 */
export default { id: 8201, messageId: 1, keyword: '借条', type: 'CUSTOMER_SERVICE' }
