/*
 * Turns the firm's stored questions, answers and comments into the records that the API returns,
 * and changes nothing in the firm. A question carries a short form of its answers, while an answer
 * is built apart, with its author, its votes and its first comments, which go through the same
 * function as a comment asked for alone. Votes on answers and comments share one set of text keys,
 * so whatever writes or reads a vote has to use the same key format.
 */
import dayjs from 'dayjs'
import type { AnswerCommentRecord, AnswerRecord, QuestionRecord } from '../../src/api/question.ts'
import { rowOf, timeText } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { Person } from '../records/people.ts'
import type { Answer, AnswerComment, Question } from '../records/questions.ts'

/** Where the service saw an account last. */
const place = '浙江'

/**
 * Hours and days are rounded down: 23 hours give 23小时前, 47 hours give 1天前 and 48 give 2天前. A time
 * in the future counts as less than an hour.
 */
function ageText(seconds: number) {
  const hours = dayjs().diff(dayjs.unix(seconds), 'hour')
  if (hours < 1) return '刚刚'
  return hours < 24 ? `${hours}小时前` : `${Math.floor(hours / 24)}天前`
}

const answersTo = ({ answers }: Firm, { id }: Question) =>
  answers.filter(({ question_id }) => question_id === id)

export function questionRecord(firm: Firm, question: Question): QuestionRecord {
  const { id, client_id, is_anonymous, desc, category_ids, images, follow_count, visit_count, createtime } =
    question
  const { name } = rowOf(firm.clients, client_id)
  const answers = answersTo(firm, question)
  // An anonymous name keeps its first character and two asterisks. Each category id must exist
  // among the expertise options, since a missing one throws here.
  return {
    id,
    desc,
    user_name_text: is_anonymous ? `${name[0]}**` : name,
    is_anonymous: is_anonymous ? 1 : 0,
    create_time_text: ageText(createtime),
    create_time_format_text: timeText(createtime),
    user: { avatar: '', last_ip_dependency: place },
    image: images,
    category: category_ids.map((category_id) => ({
      category_id,
      name: firm.options.expertise.find(({ code }) => code === category_id)!.name,
    })),
    reply_count: answers.length,
    follow_count,
    visit_count,
    answer_by_question_list: answers.map((answer) => {
      const { name, avatar } = rowOf(firm.people, answer.person_id)
      return { id: answer.id, nickname: name, desc: answer.desc, full_avatar_url: avatar }
    }),
  }
}

type Voted = 'answer' | 'comment'

/**
 * The kind is part of the key because an answer and a comment may have the same id. As the keys
 * lie in a set, a person counts once for each item.
 */
export const voteKey = (kind: Voted, id: number, me: Person) => `${kind}:${id}:${me.id}`

/**
 * The colon that ends the prefix matters: `answer:1:` does not match the vote `answer:12:5`.
 */
const votesFor = ({ questionVotes }: Firm, me: Person, kind: Voted, id: number) => ({
  upvote_count: [...questionVotes].filter((vote) => vote.startsWith(`${kind}:${id}:`)).length,
  is_vote: questionVotes.has(voteKey(kind, id, me)) ? 1 : 0,
})

export function answerRecord(firm: Firm, me: Person, answer: Answer): AnswerRecord {
  const { id, person_id, desc, images, createtime } = answer
  const { name, avatar } = rowOf(firm.people, person_id)
  const comments = firm.answerComments.filter(({ answer_id }) => answer_id === id)
  return {
    id,
    desc,
    image: images,
    lawyer_object: {
      nickname: name,
      full_avatar_url: avatar,
      question_count: firm.answers.filter((each) => each.person_id === person_id).length,
      last_ip_dependency: place,
    },
    create_time_format_text: timeText(createtime),
    ...votesFor(firm, me, 'answer', id),
    comment_count: comments.length,
    answer_comment: comments.slice(0, 2).map((comment) => commentRecord(firm, me, comment)),
  }
}

/** Whether a colleague wrote it, and under which name. */
function authorOf({ people, clients }: Firm, { author_id }: AnswerComment) {
  // Colleagues are looked up before clients, so an id found in both lists counts as the
  // colleague's. One who is no lawyer gets type 1, as a client does, but keeps name and avatar.
  const person = people.find(({ id }) => id === author_id)
  return {
    type: person?.is_lawyer ? 2 : 1,
    name: person?.name ?? rowOf(clients, author_id).name,
    avatar: person?.avatar ?? '',
  }
}

export function commentRecord(firm: Firm, me: Person, comment: AnswerComment): AnswerCommentRecord {
  const { id, answer_id, reply_id, content, createtime } = comment
  const author = authorOf(firm, comment)
  // When `reply_id` matches no comment, the replied-to user id becomes 0 and the other reply
  // fields stay undefined.
  const answered = firm.answerComments.find((each) => each.id === reply_id)
  const answeredAuthor = answered && authorOf(firm, answered)
  return {
    id,
    answer_id,
    content,
    comment_type: author.type,
    user: { nickname: author.name, full_avatar_url: author.avatar, last_ip_dependency: place },
    reply_comment_user_id: answered?.author_id ?? 0,
    reply_user: answeredAuthor && { nickname: answeredAuthor.name },
    reply_comment_user_type: answeredAuthor?.type,
    ...votesFor(firm, me, 'comment', id),
    comment_count: firm.answerComments.filter((each) => each.reply_id === id).length,
    create_time_format_text: timeText(createtime),
  }
}
