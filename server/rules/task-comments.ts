/*
 * Builds the handlers for comments and their replies on one kind of task or publication. Comments
 * of the different kinds share one list in the firm, told apart by their tasks field, and a pid of
 * 0 marks a comment that answers nothing. Reading, replying and deleting go through the open
 * function passed in, which looks up the commented record for the caller.
 */
import dayjs from 'dayjs'
import type { Page } from '../../src/api/base.ts'
import type { TaskComment } from '../../src/api/task-comment-record.ts'
import { refuse } from '../answer.ts'
import { nextId, paged, rowOf, textOf, timeText, type Handler, type SentTo } from '../area.ts'
import type { Firm } from '../firm.ts'
import { answersTo } from './remarks.ts'
import type { Person } from '../records/people.ts'
import type { TaskRemark } from '../records/task-remarks.ts'

const longest = 100

type SentComment<Action extends 'get_comment_list' | 'get_reply_list' | 'add_comment' | 'del_comment'> =
  SentTo<`/${'v1/user/app/project_task' | 'v1/user/app/user_vip_task' | 'api/creation/creation'}/${Action}`>

/**
 * A pid of 0 spreads nothing, so reply_user appears on replies alone. For a reply the remark it
 * answers is looked up to name its author, so that remark has to be in the list still.
 */
function entry({ people, taskRemarks }: Firm, me: Person, remark: TaskRemark): TaskComment {
  const { id, admin_id, pid, content, createtime } = remark
  const { name, avatar, is_lawyer } = rowOf(people, admin_id)
  return {
    id,
    user: { id: admin_id, nickname: name, avatar },
    user_type: is_lawyer ? 3 : 2,
    content,
    create_time: timeText(createtime),
    ip_province: '浙江',
    button: { reply: true, del: admin_id === me.id },
    ...(pid && { reply_user: { nickname: rowOf(people, rowOf(taskRemarks, pid).admin_id).name } }),
  }
}

/**
 * Carries the first two answers as a preview, while reply_count tells of them all; the replies
 * handler gives the full list.
 */
function comment(firm: Firm, me: Person, remark: TaskRemark): TaskComment {
  const answers = answersTo(firm.taskRemarks, remark)
  return {
    ...entry(firm, me, remark),
    reply_list: answers.slice(0, 2).map((answer) => entry(firm, me, answer)),
    reply_count: answers.length,
  }
}

const talkOf = ({ taskRemarks }: Firm, remark: TaskRemark) => answersTo(taskRemarks, remark).length

/** What is asked about the comments on one kind of tasks or publications, of which `open` gives one that the caller may see. */
export function commentCalls(
  tasks: TaskRemark['tasks'],
  open: (firm: Firm, me: Person, id: unknown) => { id: number },
) {
  // Searching within one kind keeps an id of another kind from being found here. The result of
  // open is not used: it is called for its check that the caller may see the record.
  function remarkOf(firm: Firm, me: Person, id: unknown) {
    const own = firm.taskRemarks.filter((remark) => remark.tasks === tasks)
    const remark = rowOf(own, id)
    open(firm, me, remark.task_id)
    return remark
  }
  const list: Handler<Page<TaskComment>, SentComment<'get_comment_list'>> = (body, { firm, me }) => {
    const { id } = open(firm, me, body.id)
    // Newest first, with the higher id leading when two were written in the same second. The
    // default order then sorts by number of answers, and as sorting is stable, comments with
    // equally many stay newest first.
    const comments = firm.taskRemarks
      .filter((remark) => remark.tasks === tasks && remark.task_id === id && !remark.pid)
      .filter((remark) => body.is_unreply !== '1' || !answersTo(firm.taskRemarks, remark).length)
      .sort((one, other) => other.createtime - one.createtime || other.id - one.id)
    // Readers find first what led to a talk.
    if (body.order === 'default') comments.sort((one, other) => talkOf(firm, other) - talkOf(firm, one))
    return paged(comments, body, (remark) => comment(firm, me, remark))
  }
  const replies: Handler<TaskComment[], SentComment<'get_reply_list'>> = ({ id }, { firm, me }) =>
    answersTo(firm.taskRemarks, remarkOf(firm, me, id)).map((answer) => entry(firm, me, answer))
  const add: Handler<void, SentComment<'add_comment'>> = ({ id, pid, content }, { firm, me }) => {
    const text = textOf(content)
    if (!text) refuse('请输入评论内容')
    if (text.length > longest) refuse(`评论最多${longest}个字`)
    // The id is taken from the record found, not from the request, so that the strict comparison
    // with task_id in the list holds.
    const task_id = open(firm, me, id).id
    firm.taskRemarks.push({
      id: nextId(),
      tasks,
      task_id,
      pid: pid ? remarkOf(firm, me, pid).id : 0,
      admin_id: me.id,
      content: text,
      createtime: dayjs().unix(),
    })
  }
  const del: Handler<void, SentComment<'del_comment'>> = ({ id }, { firm, me }) => {
    const remark = remarkOf(firm, me, id)
    if (remark.admin_id !== me.id) refuse('只能删除自己的评论')
    // The answers go together with the comment, as a reply left behind would point to a remark
    // that no longer exists.
    const gone = new Set([remark, ...answersTo(firm.taskRemarks, remark)])
    firm.taskRemarks = firm.taskRemarks.filter((each) => !gone.has(each))
  }
  return { list, replies, add, del }
}
