/*
 * Answers a phone's permission question in the user's place, for one kind of permission at a time.
 */
import type { Action } from '../console.ts'

const action: Action = {
  group: '手机',
  title: '手机权限',
  note: '替用户回答系统的权限询问',
  fields: {
    kind: {
      label: '权限',
      options: {
        CAMERA: '相机',
        RECORD: '麦克风',
        EXTERNAL_STORAGE: '文件和媒体',
        CAMERA_EXTERNAL_STORAGE: '相机和存储',
        LOCATION: '位置',
        CALL_PHONE: '电话',
      },
    },
    answer: { label: '回答', options: { refused: '拒绝', granted: '允许' } },
  },
  run({ phones }, { kind, answer }) {
    // The form's answer becomes a boolean here: `refused` gives `granted: false`. The kind stands
    // in the message as well, beside the answer.
    phones.tell('permission', { kind, granted: answer === 'granted' }, kind)
  },
}
export default action
