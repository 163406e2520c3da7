/** Leaves by itself when it has nothing to show. */
export default null
