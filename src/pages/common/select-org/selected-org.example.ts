/**
 * Supplies sample values: one picked member and his department.
 */
export default {
  dataList: [{ id: 1003, pid: 103, type: 2, name: '周砚秋', duty_name: '合伙人', duty_level: 2 }],
  partList: [{ id: 103, name: '公司与并购部' }],
}
