/*
 * Sets how uploads are treated, in a field of its own beside the general mode. The value stays
 * until another choice replaces it.
 */
import type { Action } from '../console.ts'
import type { UploadMode } from '../disturbance.ts'

const options: Record<UploadMode, string> = { normal: '正常', slow: '缓慢', refusing: '拒绝' }

const action: Action = {
  group: '服务器',
  title: '文件上传',
  note: '对之后的每次上传生效，直到改回正常',
  fields: { uploads: { label: '状态', options, chosen: ({ disturbance }) => disturbance.uploads } },
  run({ disturbance }, { uploads }) {
    disturbance.uploads = uploads as UploadMode
  },
}
export default action
