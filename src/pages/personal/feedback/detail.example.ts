/**
 * Supplies an example `id`, the feedback that the failed-loads test opens.
 */
export default { id: 9303 }
