/**
 * Plain sample object that holds a single id.
 */
export default { id: 5301 }
