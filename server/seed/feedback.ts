/*
 * Supplies the feedback that one person, 1001, has sent in, with the answers to it. Each row holds
 * only what differs, and the seed derives ids, picture addresses, times and the handling record
 * from the row and its position. The person has to be among the firm's people, because a fault
 * report copies the mobile number from there.
 */
import { host } from '../answer.ts'
import { ago } from '../day-time.ts'
import type { Seed } from '../firm.ts'

interface Row {
  /**
   * 1 is a suggestion, 2 a fault; only a fault carries the sender's mobile number.
   */
  type: 1 | 2
  /**
   * 1 has no answer yet, 2 an interim one, 3 the final one.
   */
  status: 1 | 2 | 3
  /** In hours. */
  age: number
  content: string
  /**
   * How many screenshots to make addresses for; none if left out.
   */
  pictures?: number
  /**
   * Without it the item gets no `handling` at all.
   */
  reply?: string
  /**
   * 1 adopted, 2 declined. The rows give it to finished suggestions only; elsewhere
   * `word_order_status` stays undefined.
   */
  decision?: 1 | 2
}

const rows: Row[] = [
  {
    type: 2,
    status: 1,
    age: 3,
    content: '在法院地下车库打开日程提醒后一直转圈，回到地面有信号了也不会自己恢复，只能退出应用重新进入。',
    pictures: 2,
  },
  {
    type: 1,
    status: 2,
    age: 28,
    content: '希望案件列表能按开庭时间排序，并把本周开庭的案件排在最前面，每天早上安排工作会方便很多。',
    reply: '感谢您的建议，产品同事正在评估排序方式，有进展会在这里告诉您。',
  },
  {
    type: 1,
    status: 3,
    age: 74,
    content: '文档库能否支持一次选择多个文件下载？整理证据时一个一个点很费时间。',
    reply: '您的建议已采纳，批量下载已安排在下一个版本上线。',
    decision: 1,
  },
  {
    type: 2,
    status: 3,
    age: 123,
    content: '上传扫描件时偶尔提示网络异常，实际上文件已经传上去了，结果出现两份相同的附件。',
    pictures: 1,
    reply: '问题已定位并修复，请更新到最新版本后再试，如仍有重复请随时告诉我们。',
  },
  {
    type: 1,
    status: 3,
    age: 219,
    content: '建议审批意见可以用语音输入，开车途中回复同事会更方便。',
    reply: '出于行车安全考虑，暂不提供此功能，建议停车后使用手机自带的语音输入法。',
    decision: 2,
  },
  {
    type: 1,
    status: 3,
    age: 340,
    content: '日志模板可以记住上一次选择的类型吗？我每天写的都是业务日志。',
    reply: '已采纳，新建日志时会默认选择您上一次使用的类型。',
    decision: 1,
  },
  {
    type: 2,
    status: 3,
    age: 466,
    content: '聊天里收到的长图打开后比较模糊，放大也看不清合同条款的小字。',
    reply: '已恢复为查看原图，感谢您的反馈。',
  },
  {
    type: 1,
    status: 3,
    age: 590,
    content: '通讯录里希望能看到同事今天是否出庭或者出差，避免打扰。',
    reply: '涉及同事的个人安排，目前不会公开展示，您可以在日程中查看对方共享的忙闲状态。',
    decision: 2,
  },
  {
    type: 1,
    status: 3,
    age: 731,
    content: '钱包账单按月份汇总后，希望可以直接导出成表格发给财务。',
    reply: '已采纳，账单页已增加导出。',
    decision: 1,
  },
  {
    type: 2,
    status: 3,
    age: 905,
    content: '安卓手机锁屏后收不到新消息提醒，打开应用才一次全部弹出来。',
    reply: '请在手机设置中允许应用后台运行，并关闭省电限制，操作步骤已短信发送给您。',
  },
  {
    type: 1,
    status: 3,
    age: 1103,
    content: '服务订单里可以显示客户所在的城市吗？方便判断是否需要异地出差。',
    reply: '已采纳，订单详情中已显示客户所在城市。',
    decision: 1,
  },
  {
    type: 1,
    status: 3,
    age: 1350,
    content: '希望可以把常用的法律法规收藏到首页，查询时少点几次。',
    reply: '已采纳，收藏的法规会显示在检索页顶部。',
    decision: 1,
  },
]

const seed: Seed = {
  // Picture ids leave ten places to a row, so an eleventh picture would take the first id of the
  // next row: index 3 starts at 9431, index 4 at 9441. An answer is dated two hours after its
  // item, so an answered row needs an age of at least 2, or the answer would lie in the future.
  feedback: ({ people }) =>
    rows.map(({ type, status, age, content, pictures = 0, reply, decision }, index) => ({
      id: 9301 + index,
      person_id: 1001,
      type,
      status,
      content,
      pictures: Array.from({ length: pictures }, (_, place) => ({
        id: 9401 + index * 10 + place,
        url: `${host}/mini/static/images/screen-photo-${index}-${place}.png`,
      })),
      mobile: type === 2 ? people.find(({ id }) => id === 1001)!.mobile : '',
      device_model: 'Android',
      createtime: ago(age, 'hour').unix(),
      handling: reply
        ? {
            handle_user: index % 2 ? '产品顾问 林夏' : '技术支持 陈默',
            avatar: '',
            handled_at: ago(age - 2, 'hour').unix(),
            word_order_status: decision,
            word_order_content: reply,
          }
        : undefined,
    })),
}
export default seed
