/*
 * Checks the documents of a case through the client's own API calls: how a folder is listed and
 * sorted, what a search reaches, and how folders and files are added. The tests share one local
 * service, which is started anew and signed in to before each of them, so a folder made in one is
 * not found by the next.
 */
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import { keep } from '../files.ts'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

/**
 * The query is spread last, so a test can replace the case or page size. With no pid the call
 * opens the top of case 5001.
 */
const list = (query: object) => answerOf($api.project.getDocList({ id: 5001, page_size: 20, ...query }))
const namesOf = async (query: object) => (await list(query)).rows.map(({ filename }) => filename)

test('a folder is listed in the order asked for, its own folders first', async () => {
  const evidence = (await list({})).rows.find(({ filename }) => filename === '证据材料')!
  // The top folder has no number of its own: its id is that of the case made negative, here -5001.
  expect(evidence).toMatchObject({ is_dir: 1, pid: -5001, child_folder_count: 1, child_file_count: 3 })
  const pid = evidence.id
  const files = ['付款凭证.pdf', '合同原件扫描件.pdf', '证据目录.xlsx']
  const byName = { pid, order_field: 'filename' }
  expect(await namesOf({ ...byName, order_sort: 'asc' })).toEqual(['现场照片', ...files])
  // Descending order turns the files round, yet the subfolder stays in front of them.
  expect(await namesOf({ ...byName, order_sort: 'desc' })).toEqual(['现场照片', ...files.toReversed()])
  expect(await namesOf({ pid, only_dir: 1 })).toEqual(['现场照片'])
  expect((await list({ pid })).title_list.map(({ id }) => id)).toEqual([-5001, pid])
})

test("a search covers all of the case, and no other case's folder opens", async () => {
  const [summons] = (await list({ search: '传票' })).rows
  expect(summons).toMatchObject({ filename: '传票.pdf', pname: '法院文书', category_name: '传票' })
  const content = await fetch(summons.url).then((file) => file.text())
  expect(content.slice(0, 5)).toBe('%PDF-')
  // The folder exists in case 5001, but it is asked for under 5002 and must count as missing
  // there.
  await expect(list({ id: 5002, pid: summons.pid })).rejects.toThrow('该文件夹不存在或已被删除')
})

test('a new folder needs a name of its own and takes stored files', async () => {
  const add = (name: string) =>
    $api.docs.docShareAddMyDir({ id: -5001, relate_id: 5001, relate_type: 4, name })
  // The calls wait for one another, since the second is refused only because the first has already
  // made the folder.
  const answers = [await add('质证'), await add('质证'), await add('a/b'), await add('')]
  expect(answers.map(([, response]) => response!.data.msg)).toEqual([
    '',
    '该名称已存在：质证',
    '文件夹名称不能包含 \\ / : * ? " < > |',
    '请输入文件夹名称',
  ])
  const [{ id }] = (await list({ search: '质证' })).rows
  const file = keep(service.firm, new Blob(), '质证意见.txt')
  const link = { id, relate_id: 5001, relate_type: 4, ids: [file.id] }
  // Again, as after a lost answer.
  for (const _ of [1, 2]) await $api.docs.docShareUploadMyDoc(link)
  // The same file was linked twice, and the folder must still hold it once.
  expect((await list({ pid: id })).total).toBe(1)
})
