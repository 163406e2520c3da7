/*
 * Turns a stored piece into a reactive form, the form into a save request, and tells whether it is
 * complete enough to publish. Stored column ids are resolved to nodes of the column tree on the
 * way in and reduced to ids again on the way out.
 */
import { reactive } from 'vue'
import { $api } from '@/api'
import type { ColumnNode, ContentSaveRequest, ContentTag, StoredContent } from '@/api/content-form-record'
import { answerOf } from '@/api/request'

export const reprint = 2

const emptyForm = {
  title: '',
  cover_url: '',
  is_auto_create_cover: '0',
  columns: [] as ColumnNode[],
  tags: [] as ContentTag[],
  plan_publish_time_text: '',
  intro: '',
  source: 1,
  source_from: '',
}
export type ContentForm = typeof emptyForm

/** The columns that publications can have; those of the first level only group them. */
export const columnsIn = (tree: ColumnNode[]) => tree.flatMap(({ children = [] }) => children)

type Restored = Omit<Partial<StoredContent>, 'id'>

/** An empty form, or one with what was stored. */
export async function contentForm(stored: Restored = {}): Promise<ContentForm> {
  const { column_ids = [], tag_list = [], source, ...fields } = stored
  const tree = column_ids.length ? await answerOf($api.baseEnum.getColumnList()) : []
  // A shallow copy keeps the loop from writing into the shared template. Its two arrays are
  // replaced below, so forms don't share them either.
  const form = { ...emptyForm }
  for (const name of ['title', 'cover_url', 'plan_publish_time_text', 'intro', 'source_from'] as const)
    form[name] = fields[name] ?? ''
  // Columns come in the order of the tree, not of the stored ids, and an id that the second level
  // lacks is dropped.
  return reactive({
    ...form,
    is_auto_create_cover: String(fields.is_auto_create_cover || '0'),
    columns: columnsIn(tree).filter(({ id }) => column_ids.includes(id)),
    tags: tag_list,
    source: source || 1,
  })
}

/** The form as the service takes it. */
export function saveRequest(
  form: ContentForm,
  piece: Pick<ContentSaveRequest, 'type' | 'content' | 'video_url'>,
  submit: ContentSaveRequest['submit'],
): ContentSaveRequest {
  const { title, is_auto_create_cover, cover_url, intro, columns, tags, plan_publish_time_text, source } =
    form
  return {
    relate_type: '2',
    ...piece,
    title: title.trim(),
    is_auto_create_cover,
    cover_url,
    intro: intro.trim(),
    column_ids: columns.map(({ id }) => id),
    tag_list: tags.map(({ id, name }) => ({ id, name })),
    plan_publish_time_text,
    submit,
    source,
    ...(source === reprint && { source_from: form.source_from.trim() }),
  }
}

/**
 * Titles and sources of blanks alone don't count, matching the trimming in `saveRequest`.
 */
export const canPublish = ({ title, cover_url, columns, source, source_from }: ContentForm) =>
  Boolean(title.trim() && cover_url && columns.length && (source !== reprint || source_from.trim()))

/** One of the service's covers; nothing when it gave no answer. */
export async function drawCover(kind?: { type: 1 | 2 }) {
  const covers = await answerOf($api.creation.getCoverList(kind)).catch(() => undefined)
  // An empty list gives index 0 and so an empty string, which callers can tell from the undefined
  // of a failed request.
  return covers && (covers[Math.floor(Math.random() * covers.length)] ?? '')
}
