import type { PersonLook } from '@/components/people-picker/person-look'
import { childrenOf } from '@/utils/tree-recursion'
import type { TreeNode } from '@/utils/tree-resolve'

export type OrgPickerMode = 'onlyDepartment' | 'onlyMember' | 'departmentAndMember'

/** What a row of the picker or of its review page shows. */
export interface OrgRecord {
  id: number
  name: string
  /** 1 a department, 2 a member. */
  type: 1 | 2
  /** The department above. */
  pid: number
  duty_name?: string
  duty_level?: number
  /** Cannot be changed. */
  disabled?: boolean
}

export interface OrgTreeNode extends OrgRecord {
  childlist?: OrgTreeNode[]
  avatar?: string
  mobile?: string
  province_city?: string
  lawfirm_name?: string
  expertise_names?: string[]
  practice_year?: number
}

export type OrgNode = TreeNode<OrgTreeNode>

export const orgFields = { nodeKey: 'id', children: 'childlist' }

export const below = (node: OrgNode) => childrenOf(node, orgFields.children)
export const isMember = ({ type }: Pick<OrgRecord, 'type'>) => type === 2
export const isDepartment = (record: Pick<OrgRecord, 'type'>) => !isMember(record)

/** For the review page, which needs nothing of what is below a department. */
export function shownOf({ id, name, type, pid, duty_name, duty_level, disabled }: OrgNode): OrgRecord {
  return { id, name, type, pid, duty_name, duty_level, disabled }
}

const dutyColors = ['orange', 'green']

export const orgLook = (record: OrgRecord, note?: string): PersonLook => ({
  name: record.name,
  duty: record.duty_name,
  dutyColor: dutyColors[record.duty_level!] ?? 'blue',
  note,
  isDepartment: isDepartment(record),
  locked: record.disabled,
})
