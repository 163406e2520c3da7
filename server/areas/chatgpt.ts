/*
 * Keeps the assistant's dialogs and their messages: it lists, shows, extends, rates, pins, renames
 * and deletes them. Dialogs are in firm.aiDialogs and messages in firm.aiRows, tied by dialog_id,
 * while an answer points to its question by question_id. Asking just saves the question; the id it
 * returns is needed afterwards to save a stopped answer or to have a picture drawn. Calls that
 * name a dialog look it up among the caller's own.
 */
import { setTimeout as sleep } from 'node:timers/promises'
import dayjs from 'dayjs'
import { refuse } from '../answer.ts'
import {
  listOf,
  textOf,
  unguessableId,
  ownRows,
  paged,
  rowOf,
  searched,
  type SentTo,
  type Calls,
  type OpenCalls,
} from '../area.ts'
import { makeFile } from '../documents/make-file.ts'
import { filesAt, keep } from '../files.ts'
import type { Firm } from '../firm.ts'
import { beginDialog, modelOf } from '../rules/ai-dialogs.ts'
import { isJobKind, jobState } from '../rules/ai-jobs.ts'
import type { AiDialog, AiRow } from '../records/ai-dialogs.ts'
import type { Person } from '../records/people.ts'

/** Milliseconds in which a picture is drawn. */
const drawingTime = 1200

/**
 * The code sent to the client is the position plus one, so a new reason belongs at the end.
 */
const reasons = ['答非所问', '法条引用有误', '案例不相关', '内容不完整', '表述难以理解']

/**
 * A question has no question_id of its own and sends an empty text instead.
 */
const messageRow = (row: AiRow) => ({
  id: row.id,
  chatgpt_dialog_id: row.dialog_id,
  from_type: row.from_type,
  content: row.content,
  img_url: row.pictures,
  file_url: row.files,
  create_time: row.created_at,
  question_id: row.question_id ?? ('' as const),
  extend: { reasoning_content: row.reasoning, size: row.size },
})

function dialogRow(firm: Firm, dialog: AiDialog) {
  const { id, chat_type } = modelOf(firm, dialog)
  return {
    id: dialog.id,
    content: dialog.title,
    create_time: dialog.created_at,
    last_top_time: dialog.pinned_at ?? '',
    model: { id, chat_type },
    ...jobState(firm, dialog),
  }
}

/** Days between which a dialog is as old as a filter wants it. */
const ages: Record<string, [from: number, to: number]> = {
  1: [0, 1],
  2: [0, 7],
  3: [0, 30],
  4: [30, Infinity],
}

/**
 * Counts calendar days, not hours: a dialog from 23:50 is one day old at 00:10 and no longer fits
 * filter 1. The end is exclusive, so day 30 belongs to filter 4, not 3. An unknown filter takes
 * any age from 0 up.
 */
function hasAge({ created_at }: AiDialog, wanted: unknown) {
  const [from, to] = ages[String(wanted)] ?? [0, Infinity]
  const age = dayjs().startOf('day').diff(dayjs.unix(created_at).startOf('day'), 'day')
  return age >= from && age < to
}

/** The newest first. */
const byAge = (one: AiDialog, other: AiDialog) => other.created_at - one.created_at || other.id - one.id

/** Likewise, behind the pinned ones. */
const byPlace = (one: AiDialog, other: AiDialog) =>
  (other.pinned_at ?? 0) - (one.pinned_at ?? 0) || byAge(one, other)

/**
 * Somebody else's dialog is treated like one that does not exist.
 */
const ownDialog = ({ aiDialogs }: Firm, me: Person, id: unknown) => rowOf(ownRows(aiDialogs, me), id)

/** The dialog that a question goes to; the first one begins it. */
const dialogFor = (firm: Firm, me: Person, { id, type, content }: SentTo<'/v1/user/api/chatgpt/add'>) =>
  id ? ownDialog(firm, me, id) : beginDialog(firm, me, Number(type), String(content).trim().slice(0, 40))

/** Jobs have lists of their own; the history knows only the talks, and the documents that were changed. */
function isListed(firm: Firm, dialog: AiDialog, type: unknown) {
  // A job kind shows just dialogs that carry work, so a plain talk with the same model stays out.
  if (isJobKind(type)) return dialog.model_id === Number(type) && Boolean(dialog.work)
  const isWanted = !type || dialog.model_id === Number(type)
  // Models without a chat_type stay out even when their type is asked for.
  return isWanted && Boolean(modelOf(firm, dialog).chat_type)
}

export const open: OpenCalls = {
  '/v1/user/api_nologin/chatgpt/tool': (_, { firm }) => firm.aiTools,
}

export const calls: Calls = {
  '/v1/user/api/chatgpt/index'(body, { firm, me }) {
    const fitting = ownRows(firm.aiDialogs, me).filter(
      (dialog) => isListed(firm, dialog, body.type) && hasAge(dialog, body.time_type),
    )
    const found = searched(fitting, body.search, ({ title }) => [title])
    // Pinning counts in the history but not in the lists of jobs.
    return paged(found.sort(isJobKind(body.type) ? byAge : byPlace), body, (dialog) =>
      dialogRow(firm, dialog),
    )
  },
  '/v1/user/api/chatgpt/info'(body, { firm, me }) {
    const dialog = ownDialog(firm, me, body.id)
    const { id, name, button_option } = modelOf(firm, dialog)
    return {
      rows: paged(
        firm.aiRows.filter(({ dialog_id }) => dialog_id === dialog.id),
        body,
      ).rows.map(messageRow),
      model: { id, name, button_option, like_dislike_status: dialog.feedback },
    }
  },
  '/v1/user/api/chatgpt/add'(body, { firm, me }) {
    const content = String(body.content ?? '')
    // Has to come before dialogFor, or an empty question would leave behind a new dialog without
    // messages.
    if (!content.trim()) refuse('请输入内容')
    const question: AiRow = {
      id: unguessableId(),
      dialog_id: dialogFor(firm, me, body).id,
      from_type: 1,
      content,
      reasoning: '',
      pictures: filesAt(firm, body.img_url),
      files: filesAt(firm, body.file_url),
      created_at: dayjs().unix(),
    }
    firm.aiRows.push(question)
    return messageRow(question)
  },
  /** An answer that was stopped ends where its reader has seen it end. */
  '/v1/user/api/chatgpt/save_answer'(body, { firm, me }) {
    const dialog = ownDialog(firm, me, body.dialog_id)
    // Finds the answer by its question and within this dialog, so an id from another dialog finds
    // nothing.
    const answer = firm.aiRows.find(
      ({ dialog_id, question_id }) => dialog_id === dialog.id && question_id === Number(body.question_id),
    )
    if (!answer) return refuse('该回答不存在')
    answer.content = String(body.content ?? '')
    answer.reasoning = String(body.reasoning_content ?? '')
  },
  async '/v1/user/api/chatgpt/create_image'({ id, size }, { firm, me }) {
    const question = rowOf(firm.aiRows, id)
    // Called for its refusal alone: the question was looked up among everybody's messages, so its
    // dialog must prove to be his before anything is drawn.
    ownDialog(firm, me, question.dialog_id)
    await sleep(drawingTime)
    const picture = keep(firm, makeFile('画面.png', [], question.id), '画面.png')
    // The copy keeps the question's dialog; the fields after it must follow the spread to replace
    // the question's own, above all the id.
    firm.aiRows.push({
      ...question,
      id: unguessableId(),
      from_type: 2,
      content: '',
      pictures: [picture],
      size: String(size),
      question_id: question.id,
      created_at: dayjs().unix(),
    })
    return { url: picture.url }
  },
  '/v1/user/api/chatgpt/like'({ id, is_like }, { firm, me }) {
    // Like and dislike store the number sent in the same way, so that number decides and not the
    // path.
    ownDialog(firm, me, id).feedback = Number(is_like)
  },
  '/v1/user/api/chatgpt/dislike'({ id, is_like }, { firm, me }) {
    ownDialog(firm, me, id).feedback = Number(is_like)
  },
  '/v1/user/api/chatgpt/get_reason_type': () => reasons.map((name, index) => ({ code: index + 1, name })),
  '/v1/user/api/chatgpt/top'({ id }, { firm, me }) {
    // The time doubles as the order among pinned dialogs: the last one pinned stands first.
    ownDialog(firm, me, id).pinned_at = dayjs().unix()
  },
  '/v1/user/api/chatgpt/cancel_top'({ id }, { firm, me }) {
    ownDialog(firm, me, id).pinned_at = undefined
  },
  '/v1/user/api/chatgpt/set_title'({ id, title }, { firm, me }) {
    const text = textOf(title)
    if (!text) refuse('请输入新标题')
    ownDialog(firm, me, id).title = text
  },
  '/v1/user/api/chatgpt/delete'({ ids }, { firm, me }) {
    // All are looked up before any is removed, so one id that is not his stops the whole deletion.
    const gone = listOf(ids).map((id) => ownDialog(firm, me, id))
    firm.aiDialogs = firm.aiDialogs.filter((dialog) => !gone.includes(dialog))
    // The messages go with their dialogs. With no ids sent, the condition holds for each row and
    // nothing is lost.
    firm.aiRows = firm.aiRows.filter(({ dialog_id }) => gone.every(({ id }) => id !== dialog_id))
  },
}
