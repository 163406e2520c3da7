import { refuse } from '../answer.ts'
import { listOf, rowOf, type Calls } from '../area.ts'
import { addEntry, addFiles, folderIn } from '../rules/library.ts'

export const calls: Calls = {
  '/api/docs/doc_share/add_my_dir'({ id, relate_id, name }, { firm, me }) {
    const filename = String(name ?? '').trim()
    if (!filename) refuse('请输入文件夹名称')
    if (/[\\/:*?"<>|]/.test(filename)) refuse('文件夹名称不能包含 \\ / : * ? " < > |')
    const folder = folderIn(firm, me, relate_id, id)
    const isTaken = folder.library.some((entry) => entry.pid === folder.id && entry.filename === filename)
    if (isTaken) refuse('该名称已存在')
    addEntry(firm, folder, { filename })
  },
  '/api/docs/doc_share/upload_my_doc'({ id, relate_id, ids }, { firm, me }) {
    const folder = folderIn(firm, me, relate_id, id)
    const files = listOf(ids).map((fileId) => ({ file: rowOf(firm.files, fileId) }))
    addFiles(firm, me, folder, files)
  },
}
