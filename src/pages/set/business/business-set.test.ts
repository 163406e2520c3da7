/*
 * Drives the page for a lawyer's areas of expertise through its buttons and input, with the local
 * edition of the server behind it. One test covers a failed first read, the retry and saving; the
 * other covers adding typed words up to the limit of four. Both wait for the count 已选（3/4）, which
 * shows that the stored areas were read.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { mountPages } from '@/platform/pages/testing'
import { setUserInfo } from '@/utils/userInfo'
import type { Service } from '../../../../server/service'
import { signIn, startLocalEdition } from '../../../../server/testing'
import BusinessSet from './business-set.vue'

/**
 * Kept so that a test can make the server refuse calls and can look at what it stored.
 */
let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
  await setUserInfo()
})

const text = () => document.body.textContent!
const button = (name: string) =>
  [...document.querySelectorAll<HTMLButtonElement>('button')].find(
    (each) => each.textContent!.trim() === name,
  )!
/**
 * Read from the server's data and not from the page, so it changes only when saving really worked.
 */
const expertise = () => service.firm.people.find(({ id }) => id === 1001)!.expertise_names

/**
 * Setting the value from a script fires no event, so the input event is sent by hand. The tick in
 * between lets the page take over the text before Enter uses it.
 */
async function type(name: string) {
  const input = document.querySelector('input')!
  input.value = name
  input.dispatchEvent(new Event('input'))
  await nextTick()
  input.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }))
  await nextTick()
}

test('nothing can be saved before everything was read, so that nothing is lost', async () => {
  // Must come before mounting, so that already the first read fails.
  service.disturbance.mode = 'refusing'
  await mountPages({ '/business': BusinessSet })
  await vi.waitFor(() => expect(text()).toContain('服务繁忙，请稍后再试'))
  expect(button('保存').disabled).toBe(true)

  service.disturbance.mode = 'normal'
  button('重新加载').click()
  await vi.waitFor(() => expect(text()).toContain('已选（3/4）'))
  // 金融 is added and 合同纠纷 taken out, so three areas remain to be saved.
  button('金融').click()
  button('合同纠纷').click()
  button('保存').click()
  await vi.waitFor(() => expect(expertise()).toEqual(['建设工程', '金融', '公司诉讼']))
})

test('own words join the catalogue until there are four areas', async () => {
  await mountPages({ '/business': BusinessSet })
  await vi.waitFor(() => expect(text()).toContain('已选（3/4）'))
  // The rows build on each other. 继承 is first refused as a duplicate, though it is only offered
  // and not chosen; once 低空经济 makes four, the same word gets the message about the limit. An empty
  // message matches any text, so those rows check only the count.
  for (const [typed, count, message] of [
    ['  ', 3, ''],
    ['继承', 3, '重复的不能添加'],
    ['公司诉讼', 3, '重复的不能添加'],
    ['低空经济', 4, ''],
    ['继承', 4, '最多选4个专长'],
  ] as const) {
    await type(typed)
    expect(text()).toContain(`已选（${count}/4）`)
    expect(text()).toContain(message)
  }
  // A tap on an offered area must not get past the limit either.
  button('继承').click()
  await nextTick()
  expect(text()).toContain('已选（4/4）')
})
