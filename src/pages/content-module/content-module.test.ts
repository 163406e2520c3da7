/*
 * Runs the content pages against a fresh local service and reads what they show. Some tests act
 * through taps and typing, others change the service's records or its disturbance mode directly
 * and then mount a page to see the effect. Together they cover column filters, the states of an
 * article, search marking, failed loads and comments.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { click, elements, mountPages, settle, tap, type } from '@/platform/pages/testing'
import type { Service } from '../../../server/service'
import { signIn, startLocalEdition } from '../../../server/testing'
import HomePage from '../contacts/contacts-detail/index.vue'
import ArticleList from './article-content-list/index.vue'
import ContentDetail from './content-detail/index.vue'
import ContentSearch from './content-search-page/index.vue'

vi.stubGlobal(
  'IntersectionObserver',
  class {
    observe() {}
    disconnect() {}
  },
)

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

const titles = () => elements('.article-row strong').map((title) => title.textContent!.trim())
const shows = (text: string) => vi.waitFor(() => expect(document.body.textContent).toContain(text))

test('the columns narrow a list once one is chosen, not by being opened', async () => {
  await mountPages({ '/list': ArticleList }, 'userId=1001')
  await shows('我的文章 12')
  // Spied on only after the first load, so the calls read below come from the taps.
  const ask = vi.spyOn($api.creation, 'getLawyerSelfContent')
  await tap('全部栏目')
  await tap('确定')
  // Confirming without a choice sends an empty `column_id`, not a list.
  expect(ask.mock.lastCall![0]).toMatchObject({ column_id: '' })
  await tap('全部栏目')
  await tap('合同纠纷')
  await tap('公司与商业')
  await tap('公司治理')
  await tap('确定')
  // 公司与商业 only opens its group: three taps give just the two ids 11 and 21. The changed filter
  // starts again at page 1.
  expect(ask.mock.lastCall![0]).toMatchObject({ column_id: [11, 21], page: 1 })
  await tap('合同纠纷')
  await tap('重置')
  // A reset asks for the unfiltered list by itself, without another tap on 确定.
  expect(ask.mock.lastCall![0]).toMatchObject({ column_id: '' })
})

test('a colleague sees what is out, without states and menus', async () => {
  await mountPages({ '/list': ArticleList }, 'userId=1003')
  await shows('TA的文章 2')
  expect(titles()).toHaveLength(2)
  expect(elements('.content-menu, .floating-corner')).toEqual([])
})

test('home page, list, search and detail tell the same at every step of an article', async () => {
  const title = '公司减资'
  const article = {
    relate_type: '2' as const,
    type: 1,
    title,
    content: '<p>减资须通知债权人。</p>',
    video_url: '',
    cover_url: '',
    is_auto_create_cover: '0',
    intro: '',
    column_ids: [11],
    tag_list: [],
    plan_publish_time_text: '',
  }
  const { data } = (await $api.creation.createContent({ ...article, submit: 'save' }))[1]!.data
  const { id } = data
  // This is the service's own record, not a copy from an answer, so the steps below can steer its
  // review.
  const stored = service.firm.creations.find((each) => each.id === id)!
  const publish = () => $api.creation.editArticle({ ...article, id, submit: 'publish' })
  // Ends the review without waiting. The steps expect 未通过 when `nextFails` was set before, and 已发布
  // otherwise.
  const endReview = () => (stored.review_end = 1)

  // Each entry holds the state shown in the lists, the text shown in the detail, and the action
  // that leads there. The first needs no action, as the article was just saved. The order matters,
  // because every action builds on the state before it.
  const steps: [state: string, banner: string, step?: () => unknown][] = [
    ['已保存', '内容暂未发布'],
    ['审核中', '内容将在审核通过后自动发布', publish],
    [
      '未通过',
      '意见：标题与内容不符',
      () => {
        // Must be set before the review ends. It holds for one review: the next one, ended the
        // same way, publishes the article.
        service.firm.creationReview.nextFails = true
        endReview()
      },
    ],
    ['审核中', '审核中', publish],
    ['已发布', '写评论', endReview],
    ['已撤回', '已撤回', () => $api.creation.revokeArticle({ id })],
  ]
  for (const [state, banner, step] of steps) {
    await step?.()
    const tells = () =>
      vi.waitFor(() => {
        // Rows are looked up anew at every try, and a row that is still missing fails the check
        // and is tried again, for up to 3000 ms.
        const row = elements('.article-row').find((each) => each.textContent!.includes(title))
        expect(row?.textContent).toContain(state)
      }, 3000)
    await mountPages({ '/home': HomePage }, 'id=1001')
    await tells()
    await mountPages({ '/list': ArticleList }, 'userId=1001')
    await tells()
    const { app } = await mountPages({ '/search': ContentSearch }, 'identity=self&contentType=article')
    await app.get('input').setValue(title)
    await tells()
    // Opened as any reader would, with `isSelf=false`, though the article belongs to the signed-in
    // user.
    await mountPages({ '/detail': ContentDetail }, `id=${id}&type=article&isSelf=false`)
    await shows(banner)
  }
})

test('a search marks signs as they were typed and tells capitals from small letters', async () => {
  const [first, second] = service.firm.creations.filter(({ type }) => type === 1)
  // The title holds markup and a bracket as plain text. The second title differs in its small
  // letters and must not be found.
  first.title = '<b>LPR</b>(一)上调以后'
  second.title = 'lpr(二)'
  const { app } = await mountPages({ '/search': ContentSearch }, 'identity=self&contentType=article')
  // This text would break an unescaped pattern and cuts through a tag, so it is found and marked
  // only when taken literally.
  await app.get('input').setValue('LPR</b>(')
  await vi.waitFor(() => expect(titles()).toEqual([first.title]), 3000)
  expect(elements('.article-row .marked').map((part) => part.textContent)).toEqual(['LPR</b>('])
  expect(document.body.textContent).toContain('1个 相关文章')
})

test('only a refusal says that an article is gone', async () => {
  // Set before mounting, so the first load fails and the page offers a retry instead of calling
  // the article gone.
  service.disturbance.mode = 'failing'
  await mountPages({ '/detail': ContentDetail }, 'id=9804&type=article&isSelf=false')
  await shows('重新加载')
  service.disturbance.mode = 'normal'
  await tap('重新加载')
  await shows('违约金约定过高')
  // The service works normally again here, so the unknown id 1 gets a real refusal.
  await mountPages({ '/detail': ContentDetail }, 'id=1&type=article&isSelf=false')
  await shows('该内容已被删除')
})

test('what a reader has just written stands first among what is talked about', async () => {
  const { id } = service.firm.creations.find(({ title }) => title.includes('十个争点'))!
  await mountPages({ '/detail': ContentDetail }, `id=${id}&type=article&isSelf=false`)
  // Waits for the existing comments, so that the new one has to take its place ahead of them.
  await vi.waitFor(() => expect(elements('.first-answers').length).toBeGreaterThan(0))
  await tap('写评论')
  await type('textarea', '受益匪浅')
  await tap('发送')
  await vi.waitFor(() => expect(elements('.comment-entry')[0].textContent).toContain('受益匪浅'))
})

test('a reader finds the unanswered comments, and what he writes counts', async () => {
  const { id } = service.firm.creations.find(({ title }) => title.includes('十个争点'))!
  const { app } = await mountPages({ '/detail': ContentDetail }, `id=${id}&type=article&isSelf=false`)
  await shows('评论 80')
  await vi.waitFor(() => expect(elements('.first-answers').length).toBeGreaterThan(0))
  await vi.waitFor(() => click(elements('[role=checkbox]')[0]))
  // With the box ticked only unanswered comments remain, so no answers may be left on the page.
  await vi.waitFor(() => expect(elements('.first-answers')).toEqual([]))
  await tap('写评论')
  await vi.waitFor(() => expect(app.find('textarea').exists()).toBe(true))
  await app.get('textarea').setValue('受益匪浅')
  await tap('发送')
  // The total rises from 80 to 81 although the list is still narrowed to unanswered comments.
  await shows('评论 81')
  await shows('作者')
  await settle()
})
