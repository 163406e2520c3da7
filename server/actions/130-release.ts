/*
 * Publishes an app version by adding a release to the firm, with today's date and a download
 * address that contains the version.
 */
import dayjs from 'dayjs'
import { host } from '../answer.ts'
import type { Action } from '../console.ts'

const action: Action = {
  group: '服务器',
  title: '发布新版本',
  note: '登录页和设置页随后检查到它',
  fields: { update_type: { label: '方式', options: { 1: '询问用户', 2: '静默更新' } } },
  run({ firm }, { update_type }) {
    // The number follows from the count: with three releases, the next is 1.4.0.
    const version = `1.${firm.releases.length + 1}.0`
    firm.releases.push({
      version,
      update_type: Number(update_type),
      release_date: dayjs().format('YYYY-MM-DD'),
      release_content: '1. 案件列表打开更快\n2. 修复了部分机型上附件无法预览的问题',
      downloadurl: `${host}/files/quillmora-${version}.apk`,
    })
  },
}
export default action
