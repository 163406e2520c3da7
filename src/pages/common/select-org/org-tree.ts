/*
 * Holds what the organisation picker's parts share: the field names of its tree, the test that
 * tells members from departments, and the reduction of a node to a plain record or to its look in
 * a row.
 */
import type { OrgRecord, OrgTreeNode } from '@/api/common'
import { personLook, type PersonLook } from '@/components/people-picker/person-look'
import { childrenOf } from '@/utils/tree-recursion'
import type { TreeNode } from '@/utils/tree-resolve'

export type OrgPickerMode = 'onlyDepartment' | 'onlyMember' | 'departmentAndMember'

export type OrgNode = TreeNode<OrgTreeNode>

/**
 * Tree helpers are given these names, because children are stored under `childlist`.
 */
export const orgFields = { nodeKey: 'id', children: 'childlist' }

export const below = (node: OrgNode) => childrenOf(node, orgFields.children)
/**
 * Type 2 is a member; any other type counts as a department.
 */
export const isMember = ({ type }: Pick<OrgRecord, 'type'>) => type === 2
export const isDepartment = (record: Pick<OrgRecord, 'type'>) => !isMember(record)

/** What the review page and the strip of picks get: no picture, and nothing of what is below a department. */
export function pickRecord({ id, name, type, pid, duty_name, duty_level, disabled }: OrgNode): OrgRecord {
  return { id, name, type, pid, duty_name, duty_level, disabled }
}

/**
 * A disabled record is shown as locked.
 */
export const orgLook = (record: OrgRecord): PersonLook => ({
  ...personLook(record, { 0: 'orange', 1: 'green' }),
  isDepartment: isDepartment(record),
  locked: record.disabled,
})
