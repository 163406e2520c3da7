export default { allotType: 'batch', allotItemIds: [5303, 5407, 5409, 5410] }
