import type { LawyerListRecord } from '@/api/lawyer'
import { pick } from './picker'

/** Lets the user choose one lawyer; nothing when he leaves without one. */
export async function pickLawyer(
  title: string,
  more: { is_for_user_vip_task?: 1 } = {},
): Promise<LawyerListRecord | undefined> {
  const chosen = await pick('/pages/im/components/add-members/index', 'Get_Add_Group_Member_List', {
    type: 'radio',
    title,
    ...more,
  })
  return chosen?.[0]
}

/** Likewise, a member of a case. */
export async function pickCaseMember(project_id: number): Promise<number | undefined> {
  const eventName = 'select-project-member'
  const member = await pick('/pages/case/detail/program/choose-executor', eventName, {
    eventName,
    project_id,
    executor_info: {},
  })
  return member?.id
}
