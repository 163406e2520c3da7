/*
 * Reads and writes the log of what was done on a subject, a pair of type and id, so that equal ids
 * of two types stay apart. Reading picks the activities of that pair, orders them and gives the
 * pager a function that turns one into a row with its author's name and gender. Writing checks a
 * comment's text first and then passes it to `logActivity` under the same pair.
 */
import dayjs from 'dayjs'
import type { DynamicLogRecord } from '../../src/api/activity-record.ts'
import type { Page } from '../../src/api/base.ts'
import { refuse } from '../answer.ts'
import { paged, rowOf, type SentPage, type SentTo } from '../area.ts'
import { logActivity } from './cases.ts'
import type { Firm } from '../firm.ts'
import type { Activity } from '../records/activities.ts'
import type { Person } from '../records/people.ts'

const longest = 100

type Subject = Pick<Activity, 'relate_type' | 'relate_id'>

function entry({ people }: Firm, { id, admin_id, title, createtime, info, files, content }: Activity) {
  const { name, gender } = rowOf(people, admin_id)
  return {
    id,
    name,
    gender,
    title,
    create_time: dayjs.unix(createtime).format('YYYY-MM-DD HH:mm:ss'),
    info,
    doc_list: files.map((file) => ({ ...file, name: file.filename })),
    content,
  } satisfies DynamicLogRecord
}

export const activitiesOf = ({ activities }: Firm, subject: Subject) =>
  activities.filter(
    ({ relate_type, relate_id }) => relate_type === subject.relate_type && relate_id === subject.relate_id,
  )

/** What was done on something, the newest first. */
export function activityPage(firm: Firm, subject: Subject, body: SentPage): Page<DynamicLogRecord> {
  // Activities with the same `createtime` go by id, the higher first, so that their order does not
  // change from page to page.
  const activities = activitiesOf(firm, subject).sort(
    (one, other) => other.createtime - one.createtime || other.id - one.id,
  )
  return paged(activities, body, (activity) => entry(firm, activity))
}

export function addComment(
  firm: Firm,
  me: Person,
  { relate_type, relate_id }: Subject,
  body: SentTo<'/api/project/add_dynamic' | '/api/schedule/add_dynamic'>,
) {
  // A missing or null content becomes "" and is refused; `String` alone would make it the text
  // "undefined" or "null".
  const content = String(body.content ?? '')
  if (!content) refuse('动态内容不能为空')
  if (content.length > longest) refuse(`动态内容最多${longest}个字符`)
  logActivity(firm, me, relate_id, { relate_type, title: '发布了动态', content })
}
