/**
 * Example parameters where id and approveId name the same application.
 */
export default { id: 8962, approveId: 8962 }
