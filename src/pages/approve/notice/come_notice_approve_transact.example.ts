/**
 * Example parameters with a single id, which differs from its neighbours' ids.
 */
export default { id: 9602 }
