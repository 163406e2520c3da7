/*
 * Answers the calls of the question square: ranking fields of law, paging through questions,
 * listing answers and comments, voting, commenting, and adding or deleting answers. The handlers
 * read and change the arrays and sets held on the shared firm, so a later call sees what an
 * earlier one stored. Records for the client are built from those rows at each read. Answers and
 * comments both take their text through readText, which checks the author and the length before
 * the row is pushed.
 */
import dayjs from 'dayjs'
import { refuse } from '../answer.ts'
import { nextId, ownRows, paged, remove, rowOf, searched, timeText, type Calls } from '../area.ts'
import { filesById } from '../files.ts'
import type { Firm } from '../firm.ts'
import { answerRecord, commentRecord, questionRecord, voteKey } from '../rules/questions.ts'
import type { Person } from '../records/people.ts'
import type { Question } from '../records/questions.ts'

/** How many fields of law the square offers at once. */
const hotCount = 6

/**
 * A question may carry several categories and then counts under each of them, so the counts of all
 * fields can add up to more than the number of questions.
 */
const questionsAbout = ({ questions }: Firm, code: number) =>
  questions.filter(({ category_ids }) => category_ids.includes(code))

/**
 * Sets the vote instead of toggling it: a nonzero type adds the key, anything else deletes it, so
 * sending the same request twice changes nothing. A type that is missing or not a number becomes
 * NaN, which is falsy, and takes the vote back.
 */
function vote({ questionVotes }: Firm, key: string, type: unknown) {
  if (Number(type)) questionVotes.add(key)
  else questionVotes.delete(key)
}

/** Whoever answers needs at least so many characters. */
const shortest = 5

/**
 * Gives the text back only when it may be stored; both refusals end the call. Missing text becomes
 * an empty one and fails the length check. Nothing is trimmed, so four characters are refused and
 * five pass.
 */
function readText(text: unknown, { is_lawyer }: Person) {
  if (!is_lawyer) refuse('您不是律师，无法回答')
  const content = String(text ?? '')
  return content.length < shortest ? refuse(`至少输入${shortest}个字符`) : content
}

/**
 * For the hot list, fields without questions drop out before the cut, so fewer than hotCount may
 * come back. The counts serve the ranking alone and are stripped at the end; fields with equal
 * counts keep the order of the options, since sort is stable.
 */
export const calls: Calls = {
  '/v1/user/app/question/get_hot_type_list': (_, { firm }) =>
    firm.options.expertise
      .map(({ code, name }) => ({ id: code, name, count: questionsAbout(firm, code).length }))
      .filter(({ count }) => count)
      .sort((one, other) => other.count - one.count)
      .slice(0, hotCount)
      .map(({ id, name }) => ({ id, name })),
  '/v1/user/app/question/index'({ category_id, order, search, ...body }, { firm, me }) {
    // Each request for the list, whatever its page or search, moves this person's mark to the
    // present second.
    firm.questionsSeen.set(me.id, dayjs().unix())
    const code = Number(category_id)
    // A category that is missing, zero or not a number is falsy here and means all questions.
    const own = code ? questionsAbout(firm, code) : firm.questions
    // Whatever else the client sends as order falls back to newest first, so it cannot name an
    // arbitrary field to sort by.
    const field: keyof Question = order === 'visit_count' ? 'visit_count' : 'createtime'
    const rows = searched(own, search, ({ desc }) => [desc]).sort((one, other) => other[field] - one[field])
    // The totals come from own, not from rows: they describe the whole category even when a search
    // leaves few hits, and they are left out when no category was chosen.
    return {
      ...paged(rows, body, (question) => questionRecord(firm, question)),
      ...(code && {
        total_question: own.length,
        total_visit: own.reduce((sum, { visit_count }) => sum + visit_count, 0),
      }),
    }
  },
  '/v1/user/app/question/info': ({ id }, { firm }) => questionRecord(firm, rowOf(firm.questions, id)),
  '/v1/user/app/question/answer_list'({ id }, { firm, me }) {
    // Answers keep their stored order, new ones last, and all of them go out at once, so the total
    // is simply the length.
    const rows = firm.answers
      .filter(({ question_id }) => question_id === Number(id))
      .map((answer) => answerRecord(firm, me, answer))
    return { rows, total: rows.length }
  },
  '/v1/user/app/question/answer_comment_list'({ answer_id }, { firm, me }) {
    const rows = firm.answerComments
      .filter((comment) => comment.answer_id === Number(answer_id))
      .map((comment) => commentRecord(firm, me, comment))
    return { rows, total: rows.length }
  },
  '/v1/user/app/question/answer_vote': ({ answer_id, type }, { firm, me }) =>
    vote(firm, voteKey('answer', rowOf(firm.answers, answer_id).id, me), type),
  '/v1/user/app/question/comment_vote': ({ comment_id, type }, { firm, me }) =>
    vote(firm, voteKey('comment', rowOf(firm.answerComments, comment_id).id, me), type),
  '/v1/user/app/question/answer_comment'({ answer_id, comment_id, content }, { firm, me, messaging }) {
    const answer = rowOf(firm.answers, answer_id)
    // A comment_id of zero or none means a comment on the answer itself, stored with reply_id 0.
    const answered = Number(comment_id) ? rowOf(firm.answerComments, comment_id) : undefined
    // readText runs while the object is being built, so a refused text leaves nothing stored and
    // nobody notified.
    const comment = {
      id: nextId(),
      answer_id: answer.id,
      author_id: me.id,
      reply_id: answered?.id ?? 0,
      content: readText(content, me),
      createtime: dayjs().unix(),
    }
    firm.answerComments.push(comment)
    // Keyed by person, so nobody is told twice. If person 7 wrote both the answer and the comment
    // replied to, the second entry overwrites the first and he gets only the title about the
    // reply.
    const titles = new Map([
      [answer.person_id, '您的回答收到新评论'],
      ...(answered ? [[answered.author_id, '您的评论收到新回复'] as const] : []),
    ])
    // Nobody is notified of his own comment; this must follow the filling of the map, which may
    // have put him in under either title.
    titles.delete(me.id)
    for (const [person, title] of titles)
      messaging.notify(String(person), 'comment', '[评论]', {
        id: answer.question_id,
        comment_id: comment.id,
        title,
        content: comment.content,
        question: firm.questions.find(({ id }) => id === answer.question_id)?.desc ?? '',
      })
  },
  '/v1/user/app/question/answer_create'({ question_id, desc, image }, { firm, me }) {
    // The argument is evaluated before push runs, so a text that readText refuses adds no answer.
    firm.answers.push({
      id: nextId(),
      question_id: rowOf(firm.questions, question_id).id,
      person_id: me.id,
      desc: readText(desc, me),
      images: filesById(firm, image).map(({ id, fullurl }) => ({ id, full_url: fullurl })),
      createtime: dayjs().unix(),
    })
  },

  '/v1/user/app/question/my_answer_list'(body, { firm, me }) {
    const own = ownRows(firm.answers, me).sort((one, other) => other.createtime - one.createtime)
    const questions = firm.questions.map(({ id, desc }) => ({ id, desc }))
    // The two fields taken out go back under the names the client expects, the rest passes through
    // as stored. A question that is no longer found becomes null.
    const rows = own.map(({ images, createtime, ...answer }) => ({
      ...answer,
      nickname: me.name,
      full_avatar_url: me.avatar,
      create_time_format_text: timeText(createtime),
      image: images,
      // Who asked stays unnamed.
      question: questions.find(({ id }) => id === answer.question_id) ?? null,
    }))
    return paged(rows, body)
  },
  /** What was said about it goes with it. */
  '/v1/user/app/question/answer_delete'({ answer_id }, { firm, me }) {
    // Looking only among the person's own answers keeps him from deleting somebody else's.
    const answer = rowOf(ownRows(firm.answers, me), answer_id)
    remove(firm.answers, answer)
    firm.answerComments = firm.answerComments.filter((comment) => comment.answer_id !== answer.id)
  },
}
