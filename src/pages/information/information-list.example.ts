/**
 * Exports a sample parameter that is itself JSON text.
 */
export default { param: '{"category":"business"}' }
