/*
 * Turns opened library entries into the rows that a document list answers with, and works out
 * which actions an entry allows. `listed` puts whole libraries first and the sorted entries after
 * them; a row is then put together from the parent's path, the stored file, the seal state and the
 * buttons. `entryFor` checks a request against the same buttons, so what a row offers and what a
 * request may do follow one rule.
 */
import type { DocButtonOption, DocItem, FolderRef } from '../../src/api/library-record.ts'
import { refuse } from '../answer.ts'
import { paged, type SentTo } from '../area.ts'
import type { Firm } from '../firm.ts'
import { logTop, ownTop, type LibraryEntry } from '../records/libraries.ts'
import type { Person } from '../records/people.ts'
import {
  fileOf,
  isArchived,
  openEntry,
  sizeOf,
  wayTo,
  type Folder,
  type Library,
  type OpenedEntry,
} from './library.ts'
import { isHeld, sealButtons, sealOf } from './seals.ts'

/**
 * Digits compare as numbers, so 附件2 comes before 附件10.
 */
const names = new Intl.Collator('zh-CN', { numeric: true })

const orders: Record<string, (firm: Firm, entry: LibraryEntry) => string | number> = {
  filename: (_, { filename }) => filename,
  status: (firm, entry) => sealOf(firm, entry).status,
  filesize: (_, entry) => sizeOf(entry),
  createtime: (_, { createtime }) => createtime,
}

/**
 * Both values come from the same function of `orders`, so the type of the first tells that of the
 * other.
 */
const compare = (one: string | number, other: string | number) =>
  typeof one === 'number' ? one - Number(other) : names.compare(one, String(other))

type SentOrder = SentTo<'/api/doc/get_my_list_for_app' | '/api/project/get_doc_list_for_app'>

/** Folders stand before files, whatever the order. */
function inOrder(firm: Firm, found: OpenedEntry[], { order_field, order_sort }: SentOrder) {
  // An unknown or absent field falls back to the creation time, and below, whatever is not 'asc'
  // sorts downwards.
  const valueOf = orders[String(order_field)] ?? orders.createtime
  const direction = order_sort === 'asc' ? 1 : -1
  // Values are worked out once per entry, not at each comparison. The direction applies to them
  // alone, which keeps folders first both ways.
  return found
    .map((opened) => ({ opened, value: valueOf(firm, opened.entry) }))
    .sort(
      (one, other) =>
        other.opened.entry.is_dir - one.opened.entry.is_dir || compare(one.value, other.value) * direction,
    )
    .map(({ opened }) => opened)
}

/** The way down to a folder, from the top of its library. */
export function pathTo(library: Library, id: number): FolderRef[] {
  // `wayTo` puts the top first even when `id` is the top itself; `folders` is then empty and the
  // path has one step.
  const [top, ...folders] = wayTo(library, id)
  const { owner } = library
  const kind = owner
    ? { relate_type: 4, relate_id: owner.id }
    : { relate_type: top.id === logTop ? 6 : 1, relate_id: 0 }
  const filename = owner?.name ?? (top.id === ownTop ? '我的文件夹' : '工作日志')
  return [
    { id: top.id, filename, ...kind },
    ...folders.map((folder) => ({ id: folder.id, filename: (folder as LibraryEntry).filename, ...kind })),
  ]
}

/** What the caller may do with an entry now. */
function buttonsOf(firm: Firm, me: Person, { entry, ...library }: OpenedEntry): DocButtonOption {
  // The root of the way decides, so a file at any depth below the log top counts as logged.
  const isLogged = wayTo(library, entry.pid)[0].id === logTop
  const seal = sealButtons(firm, me, entry)
  const reading = {
    download: true,
    attachment_share: /\.(docx?|xlsx?|pptx?|txt)$/i.test(entry.filename),
    copy: !isLogged,
    electronic_detail: seal.electronic_detail,
  }
  // The keys left out here read as undefined, so `entryFor` refuses renaming, moving and deleting
  // in an archived case.
  if (isArchived(library)) return reading
  const isFree = !isHeld(firm, entry)
  return {
    ...reading,
    ...(isLogged ? {} : seal),
    rename: isFree,
    move: isFree && !isLogged,
    del: isFree,
    delete: isFree,
  }
}

/** An entry with which the caller may do what is asked. */
export function entryFor(firm: Firm, me: Person, id: unknown, action: keyof DocButtonOption): OpenedEntry {
  const opened = openEntry(firm, me, id)
  return buttonsOf(firm, me, opened)[action] ? opened : refuse('该文件当前不能进行此操作，请刷新后重试')
}

const noFile = { filesize: 0, imagetype: '', url: '', fullurl: '' }

function childCounts({ entries }: Library, id: number) {
  // Direct children only: five of them with two folders give 2 and 3, whatever those folders hold.
  const children = entries.filter(({ pid }) => pid === id)
  const folders = children.filter(({ is_dir }) => is_dir).length
  return { child_folder_count: folders, child_file_count: children.length - folders }
}

/** A whole library, as a folder among others. */
export const topRow = (top: Folder): DocItem => ({
  ...noFile,
  ...pathTo(top, top.id)[0],
  ...childCounts(top, top.id),
  is_dir: 1,
  category_name: '',
  status: 0,
  status_text: '',
  pid: -1,
  p_filename: '',
  p_relate_type: 0,
})

/**
 * Building a row can store a file: `fileOf` keeps a draft on its first use. The file's fields are
 * spread first so that the entry's own id and name replace them.
 */
export function rowOfEntry(firm: Firm, me: Person, opened: OpenedEntry): DocItem {
  const { entry } = opened
  const { id, pid, filename, is_dir, category_name, createtime } = entry
  const { filename: pname, relate_type, relate_id } = pathTo(opened, pid).at(-1)!
  // A file in a case's folder 证据 shows the folder and the case; one right under the top shows the
  // case name once, as both names are equal.
  const owner = opened.owner?.name
  return {
    ...(fileOf(firm, entry) ?? noFile),
    id,
    filename,
    is_dir,
    relate_type,
    relate_id,
    category_name,
    createtime,
    ...(is_dir ? childCounts(opened, id) : { child_folder_count: 0, child_file_count: 0 }),
    pid,
    pname,
    p_filename: pname,
    place: owner && owner !== pname ? `${pname} · ${owner}` : pname,
    p_relate_type: relate_type,
    ...sealOf(firm, entry),
    button_option: buttonsOf(firm, me, opened),
  }
}

/** What was found, as lists answer it; whole libraries come first. */
export const listed = (firm: Firm, me: Person, found: OpenedEntry[], body: SentOrder, tops: Folder[] = []) =>
  paged([...tops, ...inOrder(firm, found, body)], body, (each) =>
    'entry' in each ? rowOfEntry(firm, me, each) : topRow(each),
  )
