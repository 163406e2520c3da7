import dayjs from 'dayjs'
import { CASE_STATUS_ENUM } from '../../src/api/case-enums.ts'
import { refuse } from '../answer.ts'
import { nextId, remove } from '../area.ts'
import { makeFile } from '../documents/make-file.ts'
import { keep } from '../files.ts'
import type { Firm } from '../firm.ts'
import type { Case } from '../records/cases.ts'
import { logTop, ownTop, type LibraryEntry } from '../records/libraries.ts'
import type { FileRecord } from '../records/files.ts'
import type { Person } from '../records/people.ts'
import { hasRole, logActivity, openCase } from './cases.ts'
import { ownEntries } from './work-logs.ts'

/** Documents that belong together: those of a case, or somebody's own and those of his work logs. */
export interface Library {
  entries: LibraryEntry[]
  /** The case, if it is one's. */
  owner?: Case
}

/** A folder, or the top of a library. */
export interface Folder extends Library {
  id: number
}

export interface OpenedEntry extends Library {
  entry: LibraryEntry
}

const caseLibrary = ({ libraries }: Firm, owner: Case): Library => ({
  owner,
  entries: libraries.get(owner.id)!,
})

function ownLibrary(firm: Firm, me: Person): Library {
  const entries = firm.ownLibraries.get(me.id)!
  followLogs(firm, me, entries)
  return { entries }
}

/** The files of somebody's work logs come and go with what he writes there. */
function followLogs(firm: Firm, me: Person, entries: LibraryEntry[]) {
  const attached = new Map(
    ownEntries(firm, me).flatMap(({ files, createtime }) =>
      files.map((file) => [file.id, { filename: file.filename, file, createtime }]),
    ),
  )
  for (const entry of entries.filter(({ pid }) => pid === logTop))
    if (!attached.delete(entry.file!.id)) remove(entries, entry)
  for (const found of attached.values()) addEntry({ entries, id: logTop }, found)
}

/** The tops of all that is somebody's. */
export function topsOf(firm: Firm, me: Person): Folder[] {
  const own = ownLibrary(firm, me)
  return [
    { ...own, id: ownTop },
    ...firm.cases
      .filter((each) => hasRole(each, me))
      .map((each) => ({ ...caseLibrary(firm, each), id: -each.id })),
    { ...own, id: logTop },
  ]
}

/** An entry that the caller may see, in whichever library it lies. */
export function openEntry(firm: Firm, me: Person, given: unknown): OpenedEntry {
  const id = Number(given)
  const own = ownLibrary(firm, me)
  const mine = own.entries.find((entry) => entry.id === id)
  if (mine) return { ...own, entry: mine }
  for (const [caseId, entries] of firm.libraries) {
    const entry = entries.find((each) => each.id === id)
    if (entry) return { owner: openCase(firm, me, caseId), entries, entry }
  }
  return refuse('该文件不存在或已被删除')
}

const noFolder = '该文件夹不存在或已被删除'

/** The folder that a client names, which has to lie in the case's own library. */
export function folderIn(firm: Firm, me: Person, caseId: unknown, given: unknown): Folder {
  const owner = openCase(firm, me, caseId)
  const library = caseLibrary(firm, owner)
  const id = Number(given || -owner.id)
  const isThere = id === -owner.id || library.entries.some((entry) => entry.id === id && entry.is_dir)
  return isThere ? { ...library, id } : refuse(noFolder)
}

/** A folder of any library. */
export function openFolder(firm: Firm, me: Person, given: unknown): Folder {
  const id = Number(given)
  if (id === ownTop || id === logTop) return { ...ownLibrary(firm, me), id }
  if (id < 0) return folderIn(firm, me, -id, id)
  const { entry, ...library } = openEntry(firm, me, id)
  return entry.is_dir ? { ...library, id } : refuse(noFolder)
}

/** The folders from the top of its library down to one of them; the top is no entry. */
export function wayTo(library: Library, id: number): (LibraryEntry | { id: number; pid?: never })[] {
  const folder = library.entries.find((entry) => entry.id === id)
  return folder ? [...wayTo(library, folder.pid), folder] : [{ id }]
}

/** What a folder holds at any depth. */
export function contentOf(library: Library, id: number): LibraryEntry[] {
  return library.entries
    .filter((entry) => entry.pid === id)
    .flatMap((entry) => (entry.is_dir ? [entry, ...contentOf(library, entry.id)] : [entry]))
}

/** What a file holds that nobody has changed. */
const draftOf = ({ filename, id }: LibraryEntry, facts: string[]) =>
  makeFile(filename, [filename.replace(/\.\w+$/, ''), '', ...facts], id)

/** A file as it is stored, which it is from its first use on. */
export function fileOf(firm: Firm, entry: LibraryEntry): FileRecord | undefined {
  const { filename, facts } = entry
  if (!facts) return entry.file
  return (entry.file ??= keep(firm, draftOf(entry, facts), filename))
}

/** Where a file lies in the libraries. */
export const placesOf = ({ libraries, ownLibraries }: Firm, file: number): LibraryEntry[] =>
  [...libraries.values(), ...ownLibraries.values()].flat().filter((entry) => entry.file?.id === file)

const draftSizes = new WeakMap<LibraryEntry, number>()

/** How large a file is, or will be once it is stored. */
export function sizeOf(entry: LibraryEntry) {
  const { file, facts } = entry
  if (file || !facts) return file?.filesize ?? 0
  const size = draftSizes.get(entry) ?? draftOf(entry, facts).size
  draftSizes.set(entry, size)
  return size
}

/** The files of an archived case stay as they are. */
export const isArchived = ({ owner }: Library) => owner?.status === CASE_STATUS_ENUM.Archived

/** A folder to which somebody may add; what belongs to a log comes with the log. */
export function folderToFill(firm: Firm, me: Person, id: unknown): Folder {
  const folder = openFolder(firm, me, id)
  if (isArchived(folder)) refuse('案件已归档，不能添加文件')
  return wayTo(folder, folder.id)[0].id === logTop ? refuse('工作日志的文件请在日志中添加') : folder
}

export function addEntry({ entries, id }: Folder, entry: Partial<LibraryEntry>) {
  const added: LibraryEntry = {
    pid: id,
    filename: '',
    is_dir: 0,
    createtime: dayjs().unix(),
    category_name: '',
    ...entry,
    id: nextId(),
  }
  entries.push(added)
  return added
}

/** Numbers a name that is among the paths already, and adds it to them. */
export function freePath(paths: Set<string>, folder: string, { filename }: Pick<LibraryEntry, 'filename'>) {
  const [, name, extension = ''] = /^(.*?)(\.[^.]*)?$/s.exec(filename)!
  let path = folder + filename
  for (let count = 2; paths.has(path); count++) path = `${folder}${name} (${count})${extension}`
  paths.add(path)
  return path
}

/** Adds files that the folder does not hold yet; the record of what was done on a case names them. */
export function addFiles(
  firm: Firm,
  me: Person,
  folder: Folder,
  files: { file: FileRecord; category_name?: string }[],
) {
  const held = folder.entries.filter(({ pid }) => pid === folder.id)
  const names = new Set(held.map(({ filename }) => filename))
  const added = files.filter(({ file }) => !held.some((entry) => entry.file?.id === file.id))
  for (const { file, category_name } of added)
    addEntry(folder, { filename: freePath(names, '', file), file, category_name })
  if (!folder.owner || !added.length) return
  logActivity(firm, me, folder.owner.id, { title: '上传了文件', files: added.map(({ file }) => file) })
}
