import { searched, type Calls } from '../area.ts'
import { folderIn } from '../rules/library.ts'
import { listed, pathTo } from '../rules/library-rows.ts'

/** The case's own pages need not tell which case it is. */
const topName = '案件文件'

export const calls: Calls = {
  /** One folder, or with a search what the whole case has of that name. */
  '/api/project/get_doc_list_for_app'(body, { firm, me }) {
    const { id, entries, owner } = folderIn(firm, me, body.id, body.pid)
    const found =
      body.search === undefined
        ? entries.filter((entry) => entry.pid === id && (entry.is_dir || !Number(body.only_dir)))
        : searched(entries, body.search, ({ filename }) => [filename])
    const opened = found.map((entry) => ({ entry, entries, owner }))
    const { rows, total } = listed(firm, me, opened, body)
    const [top, ...folders] = pathTo({ entries, owner }, id)
    return {
      total,
      title_list: [{ ...top, filename: topName }, ...folders],
      rows: rows.map((row) => (row.pid === top.id ? { ...row, pname: topName, p_filename: topName } : row)),
    }
  },
}
