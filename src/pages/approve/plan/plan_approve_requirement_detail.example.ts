/**
 * Example requirements of both kinds: the custom one has number, date and wishes, the automatic
 * one only duty_name and organization_num.
 */
export default {
  data: {
    custom_requirement_list: [
      {
        duty_name: '律师',
        num: 1,
        status_text: '招聘中',
        arrival_time: '2027-03-01',
        desc: '有建设工程经验',
      },
    ],
    auto_requirement_list: [{ duty_name: '律师助理', organization_num: 4 }],
  },
}
