import dayjs from 'dayjs'
import { refuse } from '../answer.ts'
import { ownRows, remove, rowOf, type Calls } from '../area.ts'
import { contentRecord, creationPage, published, withdrawn } from '../rules/creations.ts'

export const calls: Calls = {
  '/api/creation/creation/get_app_self_list': (body, { firm, me }) =>
    creationPage(ownRows(firm.creations, me), body),
  '/api/creation/creation/get_app_other_list': ({ relate_id, ...body }, { firm }) =>
    creationPage(
      firm.creations.filter(
        ({ person_id, status }) => person_id === Number(relate_id) && status === published,
      ),
      body,
    ),
  '/api/creation/creation/app_del'({ id }, { firm, me }) {
    const creation = rowOf(ownRows(firm.creations, me), id)
    if (!contentRecord(creation).button_option.delete) refuse('请先撤回，再删除')
    remove(firm.creations, creation)
  },
  '/api/creation/creation/app_cancel'({ id }, { firm, me }) {
    const creation = rowOf(ownRows(firm.creations, me), id)
    if (!contentRecord(creation).button_option.cancel) refuse('当前状态不能撤回')
    Object.assign(creation, { status: withdrawn, update_time: dayjs().unix() })
  },
  /** A shared lawyer names no content. */
  '/api/creation/creation/share'({ id }, { firm }) {
    if (id) rowOf(firm.creations, id).share++
  },
}
