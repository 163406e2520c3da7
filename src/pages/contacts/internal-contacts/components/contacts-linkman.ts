import { $navigateTo } from '@/utils/navigator'

/** A colleague in the contacts. */
export interface LinkmanRecord {
  id: number
  nickname: string
  gender: number
  avatar: string
  phone: string
  department_name: string
  is_lawyer: boolean | number
}

/** A lawyer has a page of his own, everybody else a plain profile. */
export const openLinkman = ({ id, is_lawyer }: Pick<LinkmanRecord, 'id' | 'is_lawyer'>) =>
  $navigateTo({ url: `/pages/contacts/${is_lawyer ? 'contacts-detail/index' : 'detail'}?id=${id}` })
