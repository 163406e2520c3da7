/*
 * Answers the calls with which people of a firm write, list, withdraw, delete and share pieces of
 * content and comment on them. Calls that change or remove a piece first look its id up among the
 * caller's own creations, and just then check its state or save. Adding and editing both end in
 * saveCreation: adding strips the id from the body, editing leaves it in. The four comment calls
 * share one set of handlers, built once when the module loads.
 */
import dayjs from 'dayjs'
import { ContentStatus } from '../../src/api/content-record.ts'
import { host, refuse } from '../answer.ts'
import { remove, rowOf, type Calls } from '../area.ts'
import {
  contentRecord,
  creationPage,
  creationsOf,
  openCreation,
  ownCreations,
  readCreation,
  saveCreation,
  storedContent,
} from '../rules/creations.ts'
import { commentCalls } from '../rules/comments.ts'

/**
 * Each name becomes part of an image address, so 'court' gives court-poster.png; a name added here
 * needs an image to match.
 */
const covers = ['contract', 'law-book', 'court', 'company', 'letter', 'building', 'member', 'judicial']
const comments = commentCalls('creations', openCreation)

export const calls: Calls = {
  '/api/creation/creation/get_app_self_list': (body, { firm, me }) =>
    creationPage(firm, ownCreations(firm, me), body),
  '/api/creation/creation/get_app_other_list'({ relate_id, ...body }, { firm }) {
    // relate_id is turned into a number because the strict comparison would fail on a numeric
    // string.
    const isShown = ({ person_id, status }: { person_id: number; status: number }) =>
      person_id === Number(relate_id) && status === ContentStatus.Published
    // status_code stands behind the spread, so it overrides whatever status filter the caller has
    // sent.
    return creationPage(firm, creationsOf(firm).filter(isShown), { ...body, status_code: '' })
  },
  '/api/creation/creation/app_detail': ({ id }, { firm, me }) => readCreation(firm, me, id),
  '/api/creation/creation/app_edit_info': ({ id }, { firm, me }) =>
    storedContent(firm, rowOf(ownCreations(firm, me), id)),
  '/api/creation/creation/app_add': ({ id, ...body }, { firm, me }) => saveCreation(firm, me, body),
  '/api/creation/creation/app_edit'(body, { firm, me }) {
    // The row found is dropped: the lookup is made for its check, before the body goes on to
    // saveCreation with its id.
    rowOf(ownCreations(firm, me), body.id)
    return saveCreation(firm, me, body)
  },
  '/api/creation/creation/app_del'({ id }, { firm, me }) {
    const creation = rowOf(ownCreations(firm, me), id)
    // The same button flags that go out with the content record decide here, so what a reader is
    // offered and what is accepted agree. refuse throws, so nothing is removed after it.
    if (!contentRecord(firm, creation).button_option.delete) refuse('请先撤回，再删除')
    remove(firm.creations, creation)
  },
  '/api/creation/creation/app_cancel'({ id }, { firm, me }) {
    const creation = rowOf(ownCreations(firm, me), id)
    if (!contentRecord(firm, creation).button_option.cancel) refuse('当前状态不能撤回')
    // The stored row is changed in place and stays in the firm's list; update_time is in seconds,
    // not milliseconds.
    Object.assign(creation, { status: ContentStatus.Withdrawn, update_time: dayjs().unix() })
  },
  '/api/creation/creation/get_cover_list': () =>
    covers.map((name) => `${host}/mini/static/imgs/poster/${name}-poster.png`),
  /** A shared lawyer names no content. */
  '/api/creation/creation/share'({ id }, { firm, me }) {
    if (id) openCreation(firm, me, id).share++
  },
  '/api/creation/creation/get_comment_list': comments.list,
  '/api/creation/creation/get_reply_list': comments.replies,
  '/api/creation/creation/add_comment': comments.add,
  '/api/creation/creation/del_comment': comments.del,
}
