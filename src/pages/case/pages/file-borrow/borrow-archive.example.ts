/**
 * Sample parameters for borrowing an archive, which the test passes as one JSON query value.
 */
export default {
  id: 5056,
  dataItem: {
    category_name: '民事',
    name: '杭州霁川置业有限公司与杭州润栎装饰工程有限公司建设工程监理合同纠纷',
    number: '（2025）律字第5056号',
  },
  type: 2,
}
