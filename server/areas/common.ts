/*
 * Supplies shared choices: option lists, case and document types, and above all the people and
 * departments of the caller's organisation. The organisation calls build a fresh view with
 * `organisation` from the request and the caller, then return it as a tree, as one level of
 * departments, or as a flat list of colleagues. Document links are resolved through the stored
 * files.
 */
import type { OrgTreeNode } from '../../src/api/common.ts'
import { refuse } from '../answer.ts'
import { hideMiddle, rowOf, searched, type Calls, type Handler, type SentTo } from '../area.ts'
import { storedFile } from '../files.ts'
import { optionLists } from '../rules/options.ts'
import { everybodyIn, organisation } from '../rules/organisation.ts'
import { dutiesOf } from '../rules/approval-forms/personnel.ts'

/**
 * Serves two paths directly and `get_team_list_for_app` when the whole tree is asked for. The tree
 * comes as a list with the top as its single entry.
 */
const wholeTree: Handler<OrgTreeNode[], SentTo<'/api/common/get_team_list'>> = (body, { firm, me }) => {
  const { memberTree, top } = organisation(firm, me, body)
  return [memberTree(top)]
}

export const calls: Calls = {
  '/api/common/select_config': ({ keys }, { firm }) => optionLists(firm, keys),
  '/api/common/get_case_type_option': (_, { firm }) => firm.caseTypes,

  '/api/common/get_team_list_for_app'(body, caller) {
    const { firm, me } = caller
    // With `return_all` the answer is the full tree, not the object with `current_node` described
    // below.
    if (body.return_all) return wholeTree(body, caller)
    const tree = organisation(firm, me, body)
    // Without a `department_id` the view opens at the top of the organisation.
    const current = body.department_id ? rowOf(tree.departments, body.department_id) : tree.top
    // A search looks through everybody whom `everybodyIn` finds for the current department;
    // without one, only what `membersOf` gives for it is listed.
    return {
      current_node: current,
      department_list: tree.departmentsIn(current).map((department) => {
        // The total is taken from the very list that is sent, so the two cannot differ.
        const member_list = everybodyIn(firm, tree.colleagues, [department.id])
        return { ...department, total: member_list.length, member_list }
      }),
      member_list: body.search
        ? searched(everybodyIn(firm, tree.colleagues, [current.id]), body.search, ({ name }) => [name])
        : tree.membersOf(current),
    }
  },
  '/api/common/get_team_list': wholeTree,
  '/api/common/get_more_team_list': wholeTree,
  '/api/common/department_tree'(body, { firm, me }) {
    const { departmentTree, top } = organisation(firm, me, body)
    return [departmentTree(top)]
  },
  '/api/common/get_admin_list'(body, { firm, me }) {
    const { colleagues, departments } = organisation(firm, me, body)
    const chosen = body.department_id
      ? everybodyIn(firm, colleagues, [rowOf(departments, body.department_id).id])
      : colleagues
    // Numbers are hidden only on request. The map builds new objects, so the colleagues' own
    // records keep their full numbers.
    if (!body.encrypt_mobile) return chosen
    return chosen.map((each) => ({ ...each, mobile: hideMiddle(each.mobile), phone: hideMiddle(each.phone) }))
  },
  /** Partners have a second duty, so they choose in which capacity they start an approval. */
  '/api/common/get_all_depart_duty': (_, { firm, me }) => dutiesOf(firm, me),
  '/api/common/get_department_organizate_list': (_, { firm }) => firm.options.establishment,

  '/api/common/get_doc_type_option': (_, { firm }) => firm.docTypes,
  /** Where a document can be read; a browser reads what this edition makes. */
  '/api/common/get_wps_read_url'({ fileUrl }, { firm }) {
    // A link that matches no stored file is refused; otherwise the stored file's own `url` is
    // sent, not the text received.
    const file = storedFile(firm, fileUrl) ?? refuse('文档不存在或已被删除')
    return { readUrl: file.url }
  },
}
