/**
 * Plain sample parameters: four item ids to allot as a batch.
 */
export default { allotType: 'batch', allotItemIds: [5303, 5411, 5413, 5414] }
