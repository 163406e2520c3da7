/*
 * Keeps the articles and videos of lawyers, from the form through review to publication, and
 * prepares them for lists, readers and the form. No timer runs: saveCreation notes when a review
 * ends, and moveOn brings the status up to date whenever pieces are fetched through creationsOf.
 * ownCreations and openCreation build on that, so code that reads firm.creations directly may see
 * an outdated status. contentRecord gives the fields for a list, and contentDetail adds the rest
 * for a single piece.
 */
import dayjs from 'dayjs'
import type { ContentSaveRequest, StoredContent } from '../../src/api/content-form-record.ts'
import { ContentStatus, type ContentDetail, type ContentRecord } from '../../src/api/content-record.ts'
import { host, refuse } from '../answer.ts'
import { nextId, numbersOf, paged, records, rowOf, searched, textOf, timeText, type SentTo } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { Creation } from '../records/creations.ts'
import type { Person } from '../records/people.ts'

const { Saved, UnderReview, Scheduled, Published, Rejected, Withdrawn } = ContentStatus

export const statusNames = {
  [Saved]: '已保存',
  [UnderReview]: '审核中',
  [Scheduled]: '待发布',
  [Published]: '已发布',
  [Rejected]: '未通过',
  [Withdrawn]: '已撤回',
}
export const sources = { 1: '原创', 2: '转载' }
/**
 * Must stay the key of 转载 in sources; saveCreation asks for a source note and keeps it only for
 * this value.
 */
const reprint = 2

/** In seconds. */
const reviewLength = 10

/** Reviews end and times come while nobody looks. */
function moveOn({ creationReview }: Firm, creation: Creation) {
  // In seconds, like the times stored with a piece.
  const now = dayjs().unix()
  if (creation.status === UnderReview && creation.review_end && creation.review_end <= now) {
    if (creationReview.nextFails)
      Object.assign(creation, { status: Rejected, approve_comment: '标题与内容不符，请修改后再提交。' })
    else creation.status = Scheduled
    // The flag is used up by the first review that ends, whichever piece it belongs to. If it is
    // set and three reviews are due, the first piece in the list is rejected and the other two are
    // scheduled.
    creationReview.nextFails = false
  }
  // Deliberately no else branch of the review above: one call can take a piece from review to
  // published. Without a planned time, 0 counts, so it is out at once.
  if (creation.status === Scheduled && (creation.plan_publish_time ?? 0) <= now) {
    creation.status = Published
    // The later of the two times, not the moment somebody looked. Planned for 100 with a review
    // ending at 110, a piece first fetched at 500 was published at 110.
    creation.real_publish_time = Math.max(creation.plan_publish_time ?? 0, creation.review_end ?? 0)
  }
  return creation
}

/** What all lawyers have written, as it stands now. */
export const creationsOf = (firm: Firm) => firm.creations.map((creation) => moveOn(firm, creation))

export const ownCreations = (firm: Firm, me: Person) =>
  creationsOf(firm).filter(({ person_id }) => person_id === me.id)

/** Others see only what is out. */
export function openCreation(firm: Firm, me: Person | undefined, id: unknown) {
  // All pieces are brought up to date first, so one whose time has just come opens for others too.
  // A visitor without a login has no id and thus passes only for published ones.
  const creation = rowOf(creationsOf(firm), id)
  return creation.status === Published || creation.person_id === me?.id ? creation : refuse('该内容已被删除')
}

export function contentRecord({ comments }: Firm, creation: Creation): ContentRecord {
  const { id, type, title, cover_url, video_time, status, approve_comment, read, share } = creation
  // On its way, a piece can be withdrawn but neither edited nor deleted; in the other states it is
  // the reverse. saveCreation relies on the edit flag made from this.
  const isOnItsWay = status === UnderReview || status === Scheduled || status === Published
  return {
    id,
    type,
    title,
    cover_url,
    video_time,
    status,
    status_text: statusNames[status],
    plan_publish_time_text: timeText(creation.plan_publish_time),
    real_publish_time_text: timeText(creation.real_publish_time),
    update_time_text: timeText(creation.update_time),
    approve_comment,
    read,
    share,
    comment: comments.filter(({ subjects, subject_id }) => subjects === 'creations' && subject_id === id)
      .length,
    button_option: { edit: !isOnItsWay, delete: !isOnItsWay, cancel: isOnItsWay },
  }
}

/** A piece for who opens it. A colleague counts as one reader, a shared link as one at each opening. */
export function readCreation(firm: Firm, me: Person | undefined, id: unknown): ContentDetail {
  const creation = openCreation(firm, me, id)
  // The author is checked along with the known readers, so opening one's own piece does not count.
  const isNew = !me || ![creation.person_id, ...creation.reader_ids].includes(me.id)
  if (isNew) creation.read++
  if (isNew && me) creation.reader_ids.push(me.id)
  // Built after the counting, so the number returned already includes this opening.
  return contentDetail(firm, creation)
}

/**
 * Needs a key for every name in the pattern of openingOf, or the text would show "undefined". The
 * replacement runs once, so &amp;lt; ends up as &lt; and not as a bracket.
 */
const marks: Record<string, string> = { nbsp: ' ', amp: '&', lt: '<', gt: '>', quot: '"' }

/** Stands for an abstract that its author has left out. */
const openingOf = (html: string) =>
  html
    .replace(/<[^<>]*>/g, '')
    .replace(/&(nbsp|amp|lt|gt|quot);/g, (_, name) => marks[name])
    .trim()
    .slice(0, 50)

/**
 * Goes through the firm's tags, so the names come in the firm's order and an id without a tag is
 * passed over.
 */
const tagsOf = ({ creationTags }: Firm, { tag_ids }: Creation) =>
  creationTags.filter(({ id }) => tag_ids.includes(id)).map(({ id, name }) => ({ id, name }))

function contentDetail(firm: Firm, creation: Creation): ContentDetail {
  const { content, video_url, intro, like, tuck, source, source_from, column_ids } = creation
  const { id, name, avatar, gender, is_lawyer } = rowOf(firm.people, creation.person_id)
  // Only columns of the second level are gathered, so the id of a first-level column in column_ids
  // gives no name.
  const columns = firm.creationColumns.flatMap(({ children = [] }) => children)
  return {
    ...contentRecord(firm, creation),
    content,
    video_url,
    intro: intro || openingOf(content),
    like,
    tuck,
    source,
    source_text: sources[source as keyof typeof sources],
    source_from,
    tag_names: tagsOf(firm, creation).map((tag) => tag.name),
    column_names: columns.filter((column) => column_ids.includes(column.id)).map((column) => column.name),
    h5_url: `${host}/h5/creation.html?id=${creation.id}`,
    author: { id, name, avatar, gender, is_lawyer, last_ip_dependency: '浙江' },
    last_ip_dependency: '浙江',
  }
}

/**
 * Works on the finished record, since the number of comments is counted there and not stored with
 * the piece.
 */
const orders: Record<string, (creation: ContentRecord) => number> = {
  read: ({ read }) => read,
  comment: ({ comment }) => comment,
}

/** One page of a lawyer's articles or videos, the newest first. */
export function creationPage(
  firm: Firm,
  creations: Creation[],
  body: SentTo<'/api/creation/creation/get_app_self_list'>,
) {
  const { type, search, sort, status_code, column_id } = body
  const columns = columnsUnder(firm, column_id)
  // An empty type, status or column does not filter. The filters also make a new array, so sorting
  // leaves the caller's list as it was.
  const wanted = creations
    .filter((creation) => !type || creation.type === Number(type))
    .filter((creation) => !status_code || creation.status === Number(status_code))
    .filter((creation) => !columns.length || creation.column_ids.some((id) => columns.includes(id)))
    .sort((one, other) => other.update_time - one.update_time)
  const rows = searched(wanted, search, ({ title }) => [title]).map((creation) =>
    contentRecord(firm, creation),
  )
  // hasOwn keeps a sent word such as "toString" from finding an inherited function. Unknown orders
  // weigh everything 0, and as sorting is stable, the newest stay first; the same settles ties.
  const weight = Object.hasOwn(orders, String(sort)) ? orders[String(sort)] : () => 0
  return paged(
    rows.sort((one, other) => weight(other) - weight(one)),
    body,
  )
}

/** A column of the first level stands for all below it. */
function columnsUnder({ creationColumns }: Firm, asked: unknown) {
  // Takes a single id or a list. Empty values and 0 drop out, and an empty result means no filter
  // in creationPage.
  const ids = [asked].flat().filter(Boolean).map(Number)
  const groups = creationColumns.filter(({ id }) => ids.includes(id))
  // If column 1 has the children 11 and 12, asking for 1 gives [1, 11, 12]. A second-level id
  // gives just itself.
  return [...ids, ...groups.flatMap(({ children = [] }) => children.map(({ id }) => id))]
}

/** Phones name what is stored here with the host at which they reach it. */
const stored = (text: unknown) =>
  String(text ?? '').replace(/https?:\/\/[^/"'\s]+(?=\/(files|mini)\/)/g, host)

/**
 * Longer text is cut, not refused.
 */
const trimmed = (text: unknown, longest: number) => textOf(text).slice(0, longest)

/** Takes a form in, for a new piece or for one of the author's own. */
export function saveCreation(
  firm: Firm,
  me: Person,
  body: SentTo<'/api/creation/creation/app_add' | '/api/creation/creation/app_edit'>,
) {
  const { creations, creationTags } = firm
  const { submit, ...form } = body as Partial<ContentSaveRequest>
  // Searched among the author's own pieces, so the id of somebody else's is not found. It also
  // brings the status up to date before the next check.
  const former = form.id ? rowOf(ownCreations(firm, me), form.id) : undefined
  if (former && !contentRecord(firm, former).button_option.edit) refuse('请先撤回，再修改')
  // A piece keeps the type it was created with; the form's type counts only for a new one.
  const isVideo = Number(former?.type ?? form.type) === 2
  const title = trimmed(form.title, 40)
  const column_ids = numbersOf(form.column_ids)
  const tags = records(form.tag_list).map(({ id }) => Number(id))
  const source = Number(form.source ?? 1)
  if (!title) refuse('请输入标题')
  // A draft needs no more than a title; these checks wait until it is to be published.
  if (submit === 'publish') {
    if (!column_ids.length) refuse('请选择栏目')
    if (isVideo && !form.video_url) refuse('请上传视频')
    if (source === reprint && !form.source_from) refuse('请输入来源说明')
  }
  // Rewritten before the comparison below, because the former address was stored in this form too.
  // The same video keeps its length, another one starts at 0.
  const video_url = stored(form.video_url)
  const now = dayjs()
  const isPublished = submit === 'publish'
  // The order matters: zero counts first, then the former piece with its real counts, then the
  // form's values over both. Comment and publication time are cleared, so an edited piece starts
  // its review afresh.
  const creation: Creation = {
    read: 0,
    reader_ids: [],
    share: 0,
    like: 0,
    tuck: 0,
    ...former,
    id: former?.id ?? nextId(),
    person_id: me.id,
    type: isVideo ? 2 : 1,
    title,
    intro: trimmed(form.intro, 100),
    content: stored(form.content),
    cover_url: stored(form.cover_url),
    video_url,
    video_time: former?.video_url === video_url ? former.video_time : 0,
    column_ids,
    tag_ids: creationTags.filter(({ id }) => tags.includes(id)).map(({ id }) => id),
    source,
    source_from: source === reprint ? trimmed(form.source_from, 100) : '',
    is_auto_create_cover: String(form.is_auto_create_cover ?? ''),
    status: isPublished ? UnderReview : Saved,
    approve_comment: '',
    plan_publish_time: form.plan_publish_time_text ? dayjs(form.plan_publish_time_text).unix() : undefined,
    review_end: isPublished ? now.unix() + reviewLength : undefined,
    real_publish_time: undefined,
    update_time: now.unix(),
  }
  // Changes the stored object in place, so the firm's list keeps its position. Object.assign
  // copies undefined as well, which clears the former times.
  if (former) Object.assign(former, creation)
  else creations.push(creation)
  return { id: creation.id }
}

/** A piece as its form takes it back. */
export function storedContent(firm: Firm, creation: Creation): StoredContent {
  // The abstract goes back as stored, even if empty. With the opening that contentDetail puts
  // there, the next save would make it the author's own.
  const { id, type, content, video_url, title, is_auto_create_cover, cover_url, intro, column_ids } = creation
  return {
    id,
    relate_type: '2',
    type,
    content,
    video_url,
    title,
    is_auto_create_cover,
    cover_url,
    intro,
    column_ids,
    tag_ids: creation.tag_ids,
    tag_list: tagsOf(firm, creation),
    plan_publish_time_text: timeText(creation.plan_publish_time),
    source: creation.source,
    source_from: creation.source_from,
  }
}
