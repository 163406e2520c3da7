import { paged, searched, type Body, type Calls } from '../area.ts'
import { folderIn } from '../rules/library.ts'
import type { LibraryEntry } from '../seed/documents.ts'

const statuses: Record<number, string> = { 11: '用印审批中', 12: '用印已通过' }
const names = new Intl.Collator('zh-CN', { numeric: true })

const comparisons: Record<string, (one: LibraryEntry, other: LibraryEntry) => number> = {
  filename: (one, other) => names.compare(one.filename, other.filename),
  status: (one, other) => one.status - other.status,
  filesize: (one, other) => (one.file?.filesize ?? 0) - (other.file?.filesize ?? 0),
  createtime: (one, other) => one.createtime - other.createtime,
}

/** Folders stand before files, whatever the order. */
function inOrder(entries: LibraryEntry[], { order_field, order_sort }: Body) {
  const compare = comparisons[String(order_field)] ?? comparisons.createtime
  const direction = order_sort === 'asc' ? 1 : -1
  return [...entries].sort(
    (one, other) =>
      Number(Boolean(one.file)) - Number(Boolean(other.file)) || compare(one, other) * direction,
  )
}

const noFile = { filesize: 0, imagetype: '', url: '', fullurl: '' }

type Opened = ReturnType<typeof folderIn>

const refTo = ({ caseId }: Opened, { id, filename }: { id: number; filename: string }) => ({
  id,
  filename,
  relate_type: 4,
  relate_id: caseId,
})

const entryAt = ({ library }: Opened, id: number) => library.find((entry) => entry.id === id)

/** The folders from the case's root, which is no entry, down to one of them. */
function wayTo(opened: Opened, id: number): ReturnType<typeof refTo>[] {
  const folder = entryAt(opened, id)
  if (!folder) return [refTo(opened, { id: -opened.caseId, filename: '案件文件' })]
  return [...wayTo(opened, folder.pid), refTo(opened, folder)]
}

function row(opened: Opened, entry: LibraryEntry) {
  const { id, pid, status, category_name, createtime, file } = entry
  const children = file ? [] : opened.library.filter((child) => child.pid === id)
  const files = children.filter((child) => child.file).length
  const { filename: pname, relate_type: p_relate_type } = wayTo(opened, pid).at(-1)!
  return {
    ...(file ?? noFile),
    ...refTo(opened, entry),
    is_dir: file ? 0 : 1,
    category_name,
    status,
    status_text: statuses[status] ?? '',
    createtime,
    child_folder_count: children.length - files,
    child_file_count: files,
    pid,
    pname,
    p_filename: pname,
    p_relate_type,
  }
}

export const calls: Calls = {
  /** One folder, or with a search what the whole case has of that name. */
  '/api/project/get_doc_list_for_app'(body, { firm, me }) {
    const opened = folderIn(firm, me, body.id, body.pid)
    const { library, id } = opened
    const found =
      body.search === undefined
        ? library.filter((entry) => entry.pid === id && !(Number(body.only_dir) && entry.file))
        : searched(library, body.search, ({ filename }) => [filename])
    const { rows, total } = paged(inOrder(found, body), body)
    return { total, title_list: wayTo(opened, id), rows: rows.map((entry) => row(opened, entry)) }
  },
}
