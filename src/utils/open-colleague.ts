import { pageUrl } from '@/platform/pages'
import { $navigateTo } from './navigator'

interface Colleague {
  id: number
  is_lawyer?: boolean | number
}

export const openLawyerPage = ({ id }: Colleague) =>
  $navigateTo({ url: pageUrl('/pages/contacts/contacts-detail/index', { id }) })

/** A lawyer has a page of his own, everybody else a plain profile. */
export const openColleague = (colleague: Colleague) =>
  colleague.is_lawyer
    ? openLawyerPage(colleague)
    : $navigateTo({ url: pageUrl('/pages/contacts/detail', { id: colleague.id }) })
