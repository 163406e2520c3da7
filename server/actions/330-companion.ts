/*
 * Plays the choice of files in WeChat: stores the first none, one or three sample texts as the
 * firm's files and tells the phones what `keep` returned for them.
 */
import type { Action } from '../console.ts'
import { keep } from '../files.ts'

const texts = {
  '补充协议.txt': '补充协议\n\n双方同意将交货期限延长至2027年3月31日。',
  '会议纪要.txt': '会议纪要\n\n委托人确认接受调解方案。',
  '证据目录.txt': '证据目录\n\n一、采购合同\n二、付款凭证',
}

const action: Action = {
  group: '手机',
  title: '微信文件',
  note: '替用户在微信小程序中选择文件，并返回应用',
  fields: { count: { label: '选择', options: { 0: '不选文件', 1: '一个文件', 3: '三个文件' } } },
  run({ firm, phones }, { count }) {
    // Checked before `keep` runs, so no files are stored when no phone could hear of them.
    if (!phones.count()) return '没有连接手机'
    const callbackFileListOnWxMessage = Object.entries(texts)
      .slice(0, Number(count))
      .map(([filename, text]) => keep(firm, new Blob([text]), filename))
    phones.tell('companion', { callbackFileListOnWxMessage })
  },
}
export default action
