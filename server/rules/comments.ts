/*
 * Serves comments and their answers for several kinds of subjects out of one shared list,
 * `firm.comments`. `commentCalls` binds a kind and its access check `open` to four handlers, which
 * list, expand, add and delete. Answers point to their parent by `pid` and may nest to any depth;
 * `answersTo` flattens them into one talk, oldest first.
 */
import dayjs from 'dayjs'
import type { Page } from '../../src/api/base.ts'
import type { TaskComment } from '../../src/api/task-comment-record.ts'
import { refuse } from '../answer.ts'
import { nextId, paged, rowOf, textOf, timeText, type Handler, type SentTo } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { Person } from '../records/people.ts'
import type { Comment } from '../records/comments.ts'

const longest = 100

/** What somebody wrote, or answered to something written. */
interface Written {
  /**
   * Answers find their parent by this id, so it has to be unique across all kinds of subjects.
   */
  id: number
  /** What it answers; 0 for what stands alone. */
  pid: number
  createtime: number
}

/** Everything that answers a comment, or one of its answers. */
export const answersTo = <Row extends Written>(comments: Row[], { id }: Written): Row[] =>
  comments
    .filter(({ pid }) => pid === id)
    .flatMap((answer) => [answer, ...answersTo(comments, answer)])
    .sort((one, other) => one.createtime - other.createtime)

type SentComment<Action extends 'get_comment_list' | 'get_reply_list' | 'add_comment' | 'del_comment'> =
  SentTo<`/${'v1/user/app/project_task' | 'v1/user/app/user_vip_task' | 'api/creation/creation'}/${Action}`>

/**
 * Looks up the parent's author for an answer, so the parent must still exist; `del` ensures that
 * by removing answers along with what they answer.
 */
function entry({ people, comments }: Firm, me: Person, comment: Comment): TaskComment {
  const { id, admin_id, pid, content, createtime } = comment
  const { name, avatar, is_lawyer } = rowOf(people, admin_id)
  return {
    id,
    user: { id: admin_id, nickname: name, avatar },
    user_type: is_lawyer ? 3 : 2,
    content,
    create_time: timeText(createtime),
    ip_province: '浙江',
    button: { reply: true, del: admin_id === me.id },
    ...(pid && { reply_user: { nickname: rowOf(people, rowOf(comments, pid).admin_id).name } }),
  }
}

function withAnswers(firm: Firm, me: Person, comment: Comment): TaskComment {
  const answers = answersTo(firm.comments, comment)
  return {
    ...entry(firm, me, comment),
    reply_list: answers.slice(0, 2).map((answer) => entry(firm, me, answer)),
    reply_count: answers.length,
  }
}

const talkOf = ({ comments }: Firm, comment: Comment) => answersTo(comments, comment).length

/** What is asked about the comments on one kind of tasks or publications, of which `open` gives one that the caller may see. */
export function commentCalls(
  subjects: Comment['subjects'],
  open: (firm: Firm, me: Person, id: unknown) => { id: number },
) {
  // An id that belongs to another kind of subject isn't found. `open` is called for its check
  // alone: whoever may not see the subject gets none of its comments.
  function commentOf(firm: Firm, me: Person, id: unknown) {
    const own = firm.comments.filter((comment) => comment.subjects === subjects)
    const comment = rowOf(own, id)
    open(firm, me, comment.subject_id)
    return comment
  }
  const list: Handler<Page<TaskComment>, SentComment<'get_comment_list'>> = (body, { firm, me }) => {
    const { id } = open(firm, me, body.id)
    // The filters give a new array, so sorting leaves `firm.comments` as it is. The second sort is
    // stable: of talks with 3, 0 and 3 answers, the two with 3 come first, the newer one ahead.
    const comments = firm.comments
      .filter((comment) => comment.subjects === subjects && comment.subject_id === id && !comment.pid)
      .filter((comment) => body.is_unreply !== '1' || !answersTo(firm.comments, comment).length)
      .sort((one, other) => other.createtime - one.createtime || other.id - one.id)
    // Readers find first what led to a talk.
    if (body.order === 'default') comments.sort((one, other) => talkOf(firm, other) - talkOf(firm, one))
    return paged(comments, body, (comment) => withAnswers(firm, me, comment))
  }
  const replies: Handler<TaskComment[], SentComment<'get_reply_list'>> = ({ id }, { firm, me }) =>
    answersTo(firm.comments, commentOf(firm, me, id)).map((answer) => entry(firm, me, answer))
  const add: Handler<void, SentComment<'add_comment'>> = ({ id, pid, content }, { firm, me }) => {
    // Checked after `textOf`, so what counts is the text that will be stored.
    const text = textOf(content)
    if (!text) refuse('请输入评论内容')
    if (text.length > longest) refuse(`评论最多${longest}个字`)
    const subject_id = open(firm, me, id).id
    firm.comments.push({
      id: nextId(),
      subjects,
      subject_id,
      pid: pid ? commentOf(firm, me, pid).id : 0,
      admin_id: me.id,
      content: text,
      createtime: dayjs().unix(),
    })
  }
  const del: Handler<void, SentComment<'del_comment'>> = ({ id }, { firm, me }) => {
    const comment = commentOf(firm, me, id)
    if (comment.admin_id !== me.id) refuse('只能删除自己的评论')
    // Holds the comment and its whole talk as objects. The filter then replaces the array in
    // `firm.comments`, so a reference kept from before would still show them.
    const gone = new Set([comment, ...answersTo(firm.comments, comment)])
    firm.comments = firm.comments.filter((each) => !gone.has(each))
  }
  return { list, replies, add, del }
}
