import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { createMd5Params } from '@/api/request'
import { on } from '@/platform/bus'
import { storage } from '@/platform/storage'
import { joinAreas, type Area } from './area.ts'
import { modulesIn } from './modules.ts'
import type { Service } from './service.ts'
import { signIn, startLocalEdition } from './testing.ts'

const ended = vi.fn()
on('login-ended', ended)

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  ended.mockClear()
  await signIn()
})

test('knows the caller on every route family', async () => {
  const [, record] = await $api.admin.getUserInfo()
  const [, profile] = await $api.user.getUserMine()
  expect(record!.result).toMatchObject({ id: 1001, name: '沈亦舟', lawfirm_id: 1 })
  expect(profile!.result).toMatchObject({ mobile: '13800000001', lawfirm_name: '浙江栖岚律师事务所' })
})

test('ends a login that it does not know', async () => {
  storage.set('token', 'old')
  expect(await $api.admin.getUserInfo()).toEqual([expect.objectContaining({ loginEnded: true })])
  expect(ended).toHaveBeenCalledOnce()
})

test.each([
  ['an unknown call', createMd5Params(), '本地版暂不支持该功能（/api/nothing）'],
  ['an unsigned one', {}, '签名错误'],
])('refuses %s with a text', async (_, body, msg) => {
  const response = await fetch('/api/nothing', { method: 'POST', body: JSON.stringify(body) })
  expect(await response.json()).toEqual({ code: 0, msg, data: null })
})

test('searches, filters and pages', async () => {
  const list = async (query: object) => (await $api.project.getList(query))[1]!.result
  const all = await list({ page: 1, page_size: 100 })
  expect(await list({ page: 2, page_size: 5 })).toEqual({ rows: all.rows.slice(5, 10), total: all.total })
  expect((await list({ page: 99 })).rows).toEqual([])
  expect((await list({ page: -1, page_size: -1 })).rows).toEqual(all.rows.slice(0, 10))

  const { rows } = await list({ status_code: 'archive', search: ' 青檐 ' })
  expect(rows.map(({ name }) => name)).toEqual(['杭州青檐建材有限公司与上海泓榭实业有限公司加工合同纠纷'])
})

const areas = await modulesIn<Area>('areas')
const paths = Object.values(areas).flatMap(({ calls, open }) => Object.keys({ ...calls, ...open }))

test('an area is named by the paths that it answers', () => {
  const misplaced = Object.entries(areas).flatMap(([name, { calls, open }]) =>
    Object.keys({ ...calls, ...open }).filter((path) => {
      const [, part] = path.match(/^\/(?:api|v1\/\w+\/\w+)\/(\w+)\//)!
      return !`${name}-`.startsWith(`${part.replaceAll('_', '-')}-`)
    }),
  )
  expect(misplaced).toEqual([])
})

test('a path has one answer', () => {
  const area: Area = { open: { '/api/sms/send': () => null } }
  expect(() => joinAreas({ sms: area, user: area })).toThrow('/api/sms/send')
})

test('survives any body', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const names = 'id ids keys page page_size search department_id status_code start_end_time industry'.split(
    ' ',
  )
  const bodies = [null, -1, 'x', [null], { toString: 1 }].map((value) =>
    createMd5Params(Object.fromEntries(names.map((name) => [name, value]))),
  )
  for (const path of paths) {
    for (const body of [...bodies, null, [], 'text']) {
      service.firm.sessions.set('token', { person_id: 1001, device_id: 1, im_user_sig: '' })
      const headers = { authorization: 'token' }
      const response = await service.app.request(path, {
        method: 'POST',
        headers,
        body: JSON.stringify(body),
      })
      expect([0, 1], path).toContain((await response.json()).code)
    }
  }
})
