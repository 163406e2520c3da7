import dayjs from 'dayjs'
import { refuse } from '../answer.ts'
import { logActivity, openCase } from './cases.ts'
import type { Firm } from '../firm.ts'
import type { Case } from '../seed/cases.ts'
import { makeLibrary, nextDocumentId, type LibraryEntry } from '../seed/documents.ts'
import type { FileRecord } from '../seed/files.ts'
import type { Person } from '../seed/people.ts'

/** The documents of one case. */
function libraryOf(firm: Firm, owner: Case): LibraryEntry[] {
  const library = firm.libraries.get(owner.id) ?? makeLibrary(firm, owner)
  firm.libraries.set(owner.id, library)
  return library
}

/** The folder that a client names, which has to lie in the case's own library. */
export function folderIn(firm: Firm, me: Person, caseId: unknown, folderId: unknown) {
  const owner = openCase(firm, me, caseId)
  const library = libraryOf(firm, owner)
  const root = -owner.id
  const id = folderId ? Number(folderId) : root
  if (id !== root && !library.some((entry) => entry.id === id && !entry.file))
    refuse('该文件夹不存在或已被删除')
  return { library, id, caseId: owner.id }
}

export function addEntry(
  firm: Firm,
  { library, id }: ReturnType<typeof folderIn>,
  entry: Pick<LibraryEntry, 'filename' | 'file'> & Partial<LibraryEntry>,
) {
  library.push({
    id: nextDocumentId(firm),
    pid: id,
    createtime: dayjs().unix(),
    status: 0,
    category_name: '',
    ...entry,
  })
}

/** Adds files to a case, whose record of what was done names them. */
export function addFiles(
  firm: Firm,
  me: Person,
  folder: ReturnType<typeof folderIn>,
  files: { file: FileRecord; category_name?: string }[],
) {
  for (const { file, category_name } of files)
    addEntry(firm, folder, { filename: file.filename, file, category_name })
  logActivity(firm, me, folder.caseId, { title: '上传了文件', files: files.map(({ file }) => file) })
}
