import { listOf, rowOf, type Calls } from '../area.ts'
import { addFiles, folderIn } from '../rules/library.ts'

export const calls: Calls = {
  /** Files that were given a document type as they were uploaded. */
  '/api/doc/upload_my_doc'({ doc_info, relate_id }, { firm, me }) {
    const root = folderIn(firm, me, relate_id, undefined)
    const types = firm.docTypes.flatMap(({ children = [] }) =>
      children.flatMap((group) => group.children ?? []),
    )
    const files = listOf(doc_info).map((given) => {
      const { id, category_id } = Object(given)
      const category_name = types.find(({ value }) => value === Number(category_id))?.label ?? ''
      return { file: rowOf(firm.files, id), category_name }
    })
    addFiles(firm, me, root, files)
  },
}
