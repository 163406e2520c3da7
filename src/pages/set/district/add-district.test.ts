/*
 * Tests the page for adding cities with the local edition of the server: which ticks survive a
 * search, and which answer wins when two requests overlap. Rows are looked up again at every
 * check, because the page redraws them as answers arrive.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { mountPages, settle } from '@/platform/pages/testing'
import { signIn, startLocalEdition } from '../../../../server/testing'
import AddDistrict from './add-district.vue'

// Vitest moves this call above the imports, so the page already gets the replaced module.
vi.mock('@/utils/name-groups')

beforeEach(async () => {
  startLocalEdition()
  await signIn()
})

const hangzhou = 330100
const rows = () => [...document.querySelectorAll<HTMLButtonElement>('.city-row')]
const row = (name: string) => rows().find((each) => each.textContent!.includes(name))!
const isTicked = (name: string) => row(name).getAttribute('aria-checked') === 'true'
const search = (text: string) => {
  const input = document.querySelector('input')!
  input.value = text
  input.dispatchEvent(new Event('input'))
}

test('a ticked city stays so in the results of a search, until it is tapped again', async () => {
  await mountPages({ '/add': AddDistrict }, `city_ids=${hangzhou}`)
  await expect.poll(() => row('合肥市')).toBeTruthy()
  // A city passed in by the query is ticked but locked. It does not count as a new choice: with
  // 合肥市 ticked too, the button says 1, not 2.
  expect([row('杭州市').disabled, isTicked('杭州市')]).toEqual([true, true])
  row('合肥市').click()
  // The space at the end must not keep 合 from finding its one city.
  search('合 ')
  await expect.poll(() => rows().length).toBe(1)
  expect(document.body.textContent).toContain('1个 相关结果')
  expect(document.body.textContent).toContain('确定（1）')
  expect(isTicked('合肥市')).toBe(true)
  row('合肥市').click()
  await expect.poll(() => isTicked('合肥市')).toBe(false)
  expect(document.body.textContent).toContain('确定（0）')
})

test('only the answer to the newest search counts', async () => {
  // Taken before the spy is set, so the held call still reaches the real operation.
  const send = $api.common.get_province_city_option
  let release = () => {}
  const held = new Promise<void>((resolve) => (release = resolve))
  // Only the first call, made on opening the page, is held back; the search that follows goes
  // through at once and is answered first.
  vi.spyOn($api.common, 'get_province_city_option').mockImplementationOnce(async (body) => {
    await held
    return send(body)
  })
  await mountPages({ '/add': AddDistrict })
  search('宁波')
  await expect.poll(() => rows().length).toBe(1)
  release()
  // Gives the late answer time to arrive; without this, the last check could pass before the old
  // list had a chance to replace the result.
  await settle()
  expect(rows().map((each) => each.textContent)).toEqual(['宁波市'])
})
