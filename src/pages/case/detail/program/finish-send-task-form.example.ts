/**
 * Holds example parameters with the same keys that `openSendForm` passes.
 */
export default { id: 6010, taskId: 30001, need_dialog: 1, operate: 'finish' }
