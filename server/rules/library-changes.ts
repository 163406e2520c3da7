import { refuse } from '../answer.ts'
import { textOf } from '../area.ts'
import { copyOf } from '../files.ts'
import type { Firm } from '../firm.ts'
import { logTop, type LibraryEntry } from '../records/libraries.ts'
import type { Person } from '../records/people.ts'
import { addEntry, contentOf, fileOf, folderToFill, wayTo, type Folder, type OpenedEntry } from './library.ts'
import { entryFor } from './library-rows.ts'
import { isHeld } from './seals.ts'
import { detachFromLogs } from './work-logs.ts'

const taken = (filename: string) => `该名称已存在：${filename}`

/** A name for something in a folder, which has no other of that name. Files come with names that nobody may type. */
export function freeName(
  { entries, id }: Folder,
  given: unknown,
  { is_dir, id: own, filename: former }: Pick<LibraryEntry, 'is_dir'> & Partial<LibraryEntry>,
) {
  const filename = textOf(given)
  const isNew = !former || given !== former
  const kind = is_dir ? '文件夹' : '文件'
  // An extension alone names nothing.
  if (isNew && (!filename || (!is_dir && filename.startsWith('.')))) refuse(`请输入${kind}名称`)
  if (isNew && /[\\/:*?"<>|]/.test(filename)) refuse(`${kind}名称不能包含 \\ / : * ? " < > |`)
  const isTaken = entries.some((entry) => entry.pid === id && entry.id !== own && entry.filename === filename)
  return isTaken ? refuse(taken(filename)) : filename
}

function refuseItself(target: Folder, { id, is_dir }: LibraryEntry) {
  if (is_dir && wayTo(target, target.id).some((folder) => folder.id === id))
    refuse('不能放入该文件夹自身或其子文件夹')
}

/** Takes something out of its library, with all that it holds. */
function takeOut({ entry, entries }: OpenedEntry): LibraryEntry[] {
  const gone = new Set([entry, ...contentOf({ entries }, entry.id)])
  entries.splice(0, entries.length, ...entries.filter((each) => !gone.has(each)))
  return [...gone]
}

/** What the caller may take elsewhere with all that it holds. */
function freeEntries(firm: Firm, me: Person, ids: unknown[], action: 'move' | 'del') {
  const opened = ids.map((id) => entryFor(firm, me, id, action))
  const held = opened
    .flatMap(({ entry, entries }) => contentOf({ entries }, entry.id))
    .find((entry) => isHeld(firm, entry))
  return held ? refuse(`“${held.filename}”正在用印或签署，其所在的文件夹不能移动或删除`) : opened
}

export function moveEntries(firm: Firm, me: Person, pid: unknown, ids: unknown[]) {
  const target = folderToFill(firm, me, pid)
  const moved = freeEntries(firm, me, ids, 'move')
  const names = new Set<string>()
  for (const { entry } of moved) {
    if (entry.pid === target.id) refuse('文件已在该文件夹中')
    refuseItself(target, entry)
    freeName(target, entry.filename, entry)
    if (names.has(entry.filename)) refuse(taken(entry.filename))
    names.add(entry.filename)
  }
  for (const { entry, entries } of moved) {
    // A folder that is moved, too, may have taken it along already.
    if (entries !== target.entries && entries.includes(entry))
      target.entries.push(...takeOut({ entry, entries }))
    entry.pid = target.id
  }
}

export function copyEntry(firm: Firm, me: Person, pid: unknown, id: unknown, name: unknown) {
  const target = folderToFill(firm, me, pid)
  const { entry, ...library } = entryFor(firm, me, id, 'copy')
  refuseItself(target, entry)
  const copyInto = (folder: Folder, { seal, createtime, ...original }: LibraryEntry, filename: string) => {
    const file = original.file && copyOf(firm, original.file)
    const copy = addEntry(folder, { ...original, file, pid: folder.id, filename })
    for (const child of library.entries.filter(({ pid }) => pid === original.id))
      copyInto({ ...folder, id: copy.id }, child, child.filename)
  }
  const filename = freeName(target, name, { is_dir: entry.is_dir })
  // From here on the copy's name may say something else than its content.
  fileOf(firm, entry)
  copyInto(target, entry, filename)
}

/** The recycle bin is out of the app's sight. */
export function removeEntries(firm: Firm, me: Person, ids: unknown[]) {
  const gone = freeEntries(firm, me, ids, 'del').flatMap(takeOut)
  detachFromLogs(
    firm,
    me,
    gone.flatMap(({ pid, file }) => (pid === logTop && file ? file.id : [])),
  )
}
