import type { OrgTreeNode } from '@/api/common'
import { pick } from '@/utils/picker'

export type Colleague = Pick<OrgTreeNode, 'id' | 'name' | 'avatar'>

interface Options {
  pageTitle: string
  placeholder: string
  /** Who belongs to it already: ticked for good, and counted. */
  held: number[]
  min: number
  /** The user belongs to it without being picked. */
  withoutMe?: boolean
}

/** Picks whom a group gets from the firm's organisation; the answer holds those who were there, too. */
export async function pickColleagues(event: string, { held, withoutMe, ...options }: Options) {
  const list = held.map((id) => ({ id }))
  const picked = await pick('/pages/common/select-org/select-org', event, {
    ...options,
    max: 100,
    mode: 'onlyMember',
    checkedListMode: 'eachNode',
    checkedList: list,
    disabledList: list,
    multiple: true,
    checkStrictly: true,
    emitName: event,
    ...(withoutMe && { defaultApiFnParams: { filter_self: 1 } }),
  })
  return picked?.map(({ id, name, avatar }): Colleague => ({ id, name, avatar }))
}
