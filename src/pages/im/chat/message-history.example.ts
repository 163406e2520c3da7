/**
 * Sample dialog with the type that queryOf also gives service dialogs.
 */
export default { id: 8201, type: 'CUSTOMER_SERVICE' }
