/*
 * Drives the selectable list as its callers do: `openPicker` signs in to a local edition, mounts
 * the pages and opens the list through `pick`, whose promise brings the final choice. The helpers
 * that it returns read the page on top afresh at each call, so they stay valid after a redraw. The
 * tests cover the order of the choice, the search, and removals that come from the review page.
 */
import { expect, test, vi } from 'vitest'
import { answerPicker, navigateBack } from '@/platform/pages'
import { mountPages } from '@/platform/pages/testing'
import { pick } from '@/utils/picker'
import { signIn, startLocalEdition } from '../../../server/testing'
import SelectList from './select-list.vue'

const path = '/page-template/selectable-list/select-list'
const review = '/pages/case/pages/select-case-level/selected-case-level'

/**
 * The list is taken as an array or as JSON text; the cast below only satisfies the parameter's
 * type.
 */
async function openPicker(checkedList?: string | object[]) {
  startLocalEdition()
  await signIn()
  const { top } = await mountPages({ '/case': () => null, [path]: SelectList, [review]: () => null })
  const answer = pick(path, 'event-name', { checkedList: checkedList as string })
  // The helpers find nothing before the tree has loaded, so wait for one of its top entries.
  await vi.waitFor(() => expect(top().text()).toContain('服务类型'))
  const button = (text: string) =>
    top()
      .findAll('button')
      .find((each) => each.text() === text)!
  return {
    top,
    answer,
    tap: (text: string) => button(text).trigger('click'),
    // Clicks the icon button beside the entry's text, which opens the level below; `tap` on the
    // text chooses the entry itself.
    enter: (text: string) =>
      button(text).element.parentElement!.querySelector<HTMLElement>('.icon-button')!.click(),
    rows: () =>
      top()
        .findAll('.kx-selectable-item')
        .map((row) => row.text()),
    chosen: () =>
      top()
        .findAll('.chosen-strip .f-tag')
        .map((tag) => tag.text()),
    search: (text: string) => top().find('input').setValue(text),
  }
}

// The text '18' has to match the number 18, and 99, which the tree does not have, has to vanish
// without an error.
test.each([
  [[{ value: '18' }, { value: 2 }, { value: 99 }]],
  [JSON.stringify([{ value: '18' }, { value: 2 }])],
])('what was chosen stands in the order of the tree, later choices at the end: %j', async (checkedList) => {
  const { top, answer, tap, enter, chosen } = await openPicker(checkedList)
  expect(chosen()).toEqual(['群体性案件', '法律援助'])
  enter('重点监管')
  // `tap` throws while the button is missing, which makes `waitFor` try again until the level is
  // open. The first tap takes 2 out and leaves 18; then 4 and 2 are added, which gives 18, 4, 2.
  await vi.waitFor(() => tap('群体性案件'))
  await tap('涉黑涉恶案件')
  await tap('群体性案件')
  expect(chosen()).toEqual(['法律援助', '涉黑涉恶案件', '群体性案件'])
  expect(top().text()).toContain('标题（3）')

  await top().find('[aria-label="确定"]').trigger('click')
  expect(await answer).toEqual([
    { value: 18, label: '法律援助' },
    { value: 4, label: '涉黑涉恶案件' },
    { value: 2, label: '群体性案件' },
  ])
})

test('searches every level, and comes back to the level that was open', async () => {
  const { top, tap, enter, rows, chosen, search } = await openPicker()
  expect(chosen()).toEqual([])
  enter('涉外因素')
  await expect.poll(rows).toEqual(['涉外案件', '涉港澳台案件', '境外仲裁'])
  // The blanks around the word must not count, and the hits come from the top level as well as
  // from the one below.
  await search(' 外 ')
  await expect.poll(rows).toEqual(['涉外因素', '涉外案件', '境外仲裁'])
  await tap('涉外因素')
  expect(chosen()).toEqual(['涉外因素'])
  // A lone bracket is no valid regular expression, so this fails if the text is used as a pattern
  // unescaped.
  await search('(')
  await expect.poll(() => top().text()).toContain('暂无结果')
  await search('  ')
  await expect.poll(rows).toHaveLength(3)
  await tap('首页')
  expect(rows()).toEqual(['重点监管', '服务类型', '涉外因素'])
  expect(top().find('.tree-trail').exists()).toBe(false)
})

test('gives up what the review page takes out', async () => {
  const { top, chosen } = await openPicker([{ value: 2 }, { value: 3 }, { value: 18 }])
  await top().find('[aria-label="查看已选"]').trigger('click')
  await vi.waitFor(() => expect(top().attributes('data-page')).toBe(review))
  // Of 2, 3 and 18 only 3 goes; 99 was never chosen and must change nothing.
  answerPicker('get-remove-case-level-list', [{ value: 3 }, { value: 99 }])
  navigateBack()
  await vi.waitFor(() => expect(chosen()).toEqual(['群体性案件', '法律援助']))
})
