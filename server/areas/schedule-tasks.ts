/*
 * Lists, adds and removes the files of the node task found through a schedule. The two calls that
 * change task.files fetch the task once more through taskAtWork first, while listing does without
 * that.
 */
import { refuse } from '../answer.ts'
import { numbersOf, records, type Calls } from '../area.ts'
import { storedFile } from '../files.ts'
import { fileRow, taskAtWork, taskOnSchedule } from '../rules/program.ts'

/** The files of a node task, named by its schedule. */
export const calls: Calls = {
  '/api/schedule/get_task_doc_list_for_app': ({ id }, { firm, me }) =>
    taskOnSchedule(firm, me, id).task.files.map((file) => fileRow(firm, file)),
  '/api/schedule/add_task_doc'({ id, doc_list }, { firm, me }) {
    const { task } = taskAtWork(firm, me, taskOnSchedule(firm, me, id).task.id)
    // Every url is resolved before anything is added, so one unknown file refuses the whole batch.
    const files = records(doc_list).map(({ url }) => storedFile(firm, url) ?? refuse('文件不存在'))
    task.files.push(...files.map((file) => ({ file, category_id: 0, sync: false })))
  },
  '/api/schedule/del_task_doc'({ id, doc_ids }, { firm, me }) {
    const { task } = taskAtWork(firm, me, taskOnSchedule(firm, me, id).task.id)
    const deleted = numbersOf(doc_ids)
    // Ids that match no file have no effect.
    task.files = task.files.filter(({ file }) => !deleted.includes(file.id))
  },
}
