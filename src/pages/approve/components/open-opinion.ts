import { pageUrl } from '@/platform/pages'
import { $navigateTo } from '@/utils/navigator'

/** The approval as the opinion page takes it. */
export interface OpinionParams {
  /** What the opinion goes with. */
  sign: 'pass' | 'refuse'
  title: string
  id: number | string
  approveType: string
  approveTypeText: string
}

export function openOpinion(approval: Omit<OpinionParams, 'title'>) {
  const title = approval.sign === 'pass' ? '同意' : '拒绝'
  $navigateTo({ url: pageUrl('/pages/approve/comment/comment', { ...approval, title }) })
}
