/*
 * Reshapes the consultation popup's example, so both describe the same order.
 */
import request from './consult-service.example'

const { id, tab, ext } = request

export default { ...ext, order_id: id, tab, time: ext.createtime }
