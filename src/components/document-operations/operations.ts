import type { DocButtonOption, DocItem } from '@/api/library-record'

interface Look {
  label: string
  icon: GlyphName
  /** Why it can't be done, where nobody would guess. */
  refusal?: string
}

/** What can be done with ticked entries, by the flag that allows it; the last two have none. */
export const operations = {
  stamp: { label: '用印', icon: 'icon-ri-Stamp', refusal: '只有word, pdf和图片类型的文件才可用印' },
  move: { label: '移动', icon: 'icon-ri-folder-transfer-line' },
  download: { label: '下载', icon: 'icon-ri-download-2-line' },
  del: { label: '删除', icon: 'icon-ri-delete-bin-4-line' },
  attachment_share: {
    label: '分享',
    icon: 'icon-ri-share-line',
    refusal: '只有word、excel 、ppt、txt可分享',
  },
  rename: { label: '重命名', icon: 'icon-ri-edit-box-line' },
  copy: { label: '创建副本', icon: 'icon-ri-file-copy-line' },
  cancel: { label: '撤销申请', icon: 'icon-ri-Reply' },
  cancel_stamp: { label: '撤销', icon: 'icon-ri-Stamp-cancel' },
  show_password: { label: '物理用印', icon: 'icon-ri-banan-line' },
  electronic_seal: { label: '电子用印', icon: 'icon-a-ri-signcontract' },
  continue_electronic: { label: '继续发起', icon: 'icon-a-ri-signcontract' },
  cancel_electronic: { label: '撤销电子用印', icon: 'icon-ri-Reply' },
  cancel_electronic_third: { label: '撤销电子用印', icon: 'icon-ri-Reply' },
  electronic_detail: { label: '签署详情', icon: 'icon-ri-SearchLog' },
  urge_electronic: { label: '催签', icon: 'icon-a-ri-Expeditevisaprocessing' },
  info: { label: '文件信息', icon: 'icon-ri-information-line' },
  more: { label: '更多', icon: 'icon-ri-more-fill' },
} satisfies Record<string, Look>

export type OperationKey = keyof typeof operations

export const lookOf = (key: OperationKey): Look => operations[key]

const isFlag = (key: OperationKey): key is OperationKey & keyof DocButtonOption =>
  key !== 'info' && key !== 'more'

/** Whether it can be done with every one of the entries. */
export const isAllowed = (key: OperationKey, items: DocItem[]) =>
  !isFlag(key) || items.every(({ button_option }) => button_option?.[key])

const onPaper = 2
const electronic = 1

/** What comes next for an entry's seal; of an agreed one of another kind, nobody can say. */
function sealSteps({
  status,
  archive_status,
  stamp_status,
  stamp_type,
  electronic_sign,
}: DocItem): OperationKey[] | undefined {
  if (status === 11) return ['cancel']
  if (status !== 12) return ['stamp']
  const isElectronic = stamp_type === electronic
  if (archive_status === 2) return isElectronic ? ['electronic_detail'] : []
  if (stamp_status === 2 || stamp_status === 11)
    return isElectronic ? ['electronic_detail', 'urge_electronic', 'cancel_electronic_third'] : []
  if (isElectronic) return ['continue_electronic', 'cancel_electronic']
  if (stamp_type !== onPaper) return undefined
  return ['cancel_stamp', 'show_password', ...(electronic_sign ? (['electronic_seal'] as const) : [])]
}

/** The kind of library whose files belong to work logs. */
const ofLogs = 6

const everyday: OperationKey[] = ['move', 'download', 'attachment_share', 'del']

/** The bar's buttons: what comes next, and as much of the rest as there is room for. */
export function barKeys(items: DocItem[], kind?: number): OperationKey[] {
  if (items.length > 1) return kind === ofLogs ? ['download', 'del'] : ['stamp', 'move', 'download', 'del']
  if (kind === ofLogs) return ['download', 'attachment_share', 'rename', 'del', 'info']
  const steps = sealSteps(items[0])
  if (!steps) return ['more']
  return [...[...steps, ...everyday].slice(0, 4), 'more']
}

/** All that there is for one entry. */
export const sheetKeys = (entry: DocItem): OperationKey[] => [
  ...(sealSteps(entry) ?? []),
  'move',
  'download',
  'attachment_share',
  'rename',
  'copy',
  'info',
  'del',
]
