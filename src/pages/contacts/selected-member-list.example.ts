/**
 * Supplies a sample list of one chosen member with department and duty.
 */
export default [
  {
    id: 1003,
    name: '周砚秋',
    avatar: '',
    department_id: 103,
    department_name: '公司与并购部',
    is_lawyer: true,
    duty_name: '合伙人',
    duty_level: 2,
  },
]
