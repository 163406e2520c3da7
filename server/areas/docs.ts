/*
 * Changes, describes and shares entries of the document libraries. Handlers look up the folder or
 * entry for the calling person first, and most then pass it to the library rules; rename writes
 * the new name to the entry itself. Sharing changes no entry: it checks the code and builds an
 * address, given back either as a picture or inside a text.
 */
import { randomUUID } from 'node:crypto'
import { host, refuse } from '../answer.ts'
import { listOf, rowOf, timeText, type Calls } from '../area.ts'
import { copyEntry, freeName, moveEntries, removeEntries } from '../rules/library-changes.ts'
import { entryFor, rowOfEntry } from '../rules/library-rows.ts'
import { addEntry, addFiles, fileOf, folderToFill, openEntry } from '../rules/library.ts'

export const calls: Calls = {
  '/api/docs/doc_share/add_my_dir'({ id, name }, { firm, me }) {
    const folder = folderToFill(firm, me, id)
    addEntry(folder, { filename: freeName(folder, name, { is_dir: 1 }), is_dir: 1 })
  },
  '/api/docs/doc_share/upload_my_doc'({ id, ids }, { firm, me }) {
    const files = listOf(ids).map((fileId) => ({ file: rowOf(firm.files, fileId) }))
    addFiles(firm, me, folderToFill(firm, me, id), files)
  },
  '/api/docs/doc_share/move_copy'({ ids, pid, is_copy, name }, { firm, me }) {
    const [first] = listOf(ids)
    // A copy takes the first id and may get a new name; a move takes the whole list and ignores
    // the name. With ids 4 and 9, copying touches 4 alone.
    if (Number(is_copy)) copyEntry(firm, me, pid, first, name)
    else moveEntries(firm, me, pid, listOf(ids))
  },
  '/api/docs/doc_share/rename'({ id, name }, { firm, me }) {
    const { entry, ...library } = entryFor(firm, me, id, 'rename')
    // Setting id to the entry's pid turns the library into the parent folder, so the name is made
    // free where the entry lies. The entry goes along as the one being named.
    const filename = freeName({ ...library, id: entry.pid }, name, entry)
    // Its content tells the name that it was written under.
    fileOf(firm, entry)
    entry.filename = filename
  },
  '/api/docs/doc_share/del': ({ ids }, { firm, me }) => removeEntries(firm, me, listOf(ids)),
  '/api/docs/doc_share/info'({ id }, { firm, me }) {
    const row = rowOfEntry(firm, me, openEntry(firm, me, id))
    return {
      is_dir: row.is_dir,
      son_dir_count: row.child_folder_count,
      son_file_count: row.child_file_count,
      create_time_text: timeText(row.createtime),
      category_name: row.category_name,
      status_text: row.status_text,
      filesize: row.filesize,
      pid: row.pid,
      pname: row.p_filename,
      p_relate_type: row.p_relate_type,
      relate_id: row.relate_id,
    }
  },

  '/api/docs/docs_share/add_share'(body, { firm, me }) {
    const { attachment_id, expires_day, code, switch_code, type } = body
    const { entry } = entryFor(firm, me, attachment_id, 'attachment_share')
    // Exactly four digits or Latin letters pass, in either case. A code such as 0123 has to arrive
    // as text, since the number 123 has three digits and is refused.
    if (!/^[\da-z]{4}$/i.test(String(code))) refuse('提取码为4位数字/字母')
    // Each call makes a new random address. The extension stands before the query, as in
    // <uuid>.png?code=ab12, and the query appears just when switch_code is a non-zero number.
    const address = (extension = '') =>
      `${host}/h5/share/${randomUUID()}${extension}${Number(switch_code) ? `?code=${code}` : ''}`
    if (Number(type) === 2) return { qr_code: address('.png'), expires_day: Number(expires_day) }
    // The text names the code even if switch_code keeps it out of the address.
    return { content: `${me.name}分享了文件“${entry.filename}”：${address()} 提取码：${code}` }
  },
}
