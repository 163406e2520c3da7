/**
 * A fixed example `id`, the only value given here.
 */
export default { id: 8030 }
