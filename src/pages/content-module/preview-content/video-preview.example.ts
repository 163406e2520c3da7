/**
 * An example title with one column and the name of a person.
 */
export default {
  titleValue: '一分钟看懂定金和订金',
  columns: [{ id: 11, name: '合同纠纷' }],
  info: { name: '沈亦舟' },
}
