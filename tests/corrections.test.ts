/*
 * Submits corrections of an office's phone numbers and position, and compares the recorded
 * requests with what was entered. The shared helper opens the office's detail and then the form
 * above it, so that leaving the form has a page to return to. It hands back the locators, the
 * actions and a live list of the requests, which goes on filling while a test runs.
 */
import { expect, test } from 'vitest'
import { createFirm } from '../server/firm'
import { pageUrl } from '../src/platform/pages/params'
import { openApp, openPage, quiet } from './browser'

/**
 * The offices come from the server's own module, so the form and the expected ids draw on the same
 * records.
 */
const { offices } = createFirm()

/** Opens a correction above the office's detail, as the detail does. */
async function correct(city: string, page: 'change-phone' | 'change-position', record: object = {}) {
  // Takes the first office of the city; a city without one would fail on the next use.
  const office = offices.find((each) => each.city === city)!
  const app = await openApp()
  const sent: Record<string, unknown>[] = []
  app.on('request', (request) => {
    if (/psoaddress\/change_/.test(request.url())) sent.push(request.postDataJSON())
  })
  await openPage(app, pageUrl('/pages/contacts/dress-detail', { id: office.id }))
  // Later spreads win: a field in `record` replaces the office's own, as the prepared `contact`
  // list does below.
  await openPage(app, pageUrl(`/pages/contacts/${page}`, { distance: '', ...office, ...record }))
  const top = app.locator('[data-page]:not([inert])').last()
  const tap = (name: string) => top.getByRole('button', { name, exact: true }).tap()
  const onTop = (route: string) => app.locator(`[data-page="${route}"]:not([inert])`).waitFor()
  async function addPicture() {
    await tap('添加图片')
    const [chooser] = await Promise.all([app.waitForEvent('filechooser'), tap('从相册上传')])
    await chooser.setFiles('public/static/icon-180.png')
  }
  return { app, office, sent, top, tap, onTop, addPicture }
}

const success = '/pages/contacts/change-position-success'

test('a malformed old number can be removed, and coming back sends nothing twice', async () => {
  // The first phone is text rather than a number, which must not block its removal.
  const contact = [
    { id: 101, name: '总机', phone: '见门口公告' },
    { id: 102, name: '立案庭', phone: '0571-83023001' },
  ]
  const { app, office, sent, top, tap, onTop } = await correct('杭州市', 'change-phone', { contact })
  await tap('删除总机')
  // After the first removal this is the last number left, so it is refused and later goes out with
  // `delete: 0`.
  await tap('删除立案庭')
  await top.getByText('至少保留一组电话号码').waitFor()
  await tap('添加电话')
  // The removed row no longer counts: 立案庭 has index 0 and the added row index 1.
  await top.getByRole('textbox', { name: '输入电话名称' }).nth(1).fill('执行局')
  await tap('提交')
  await top.getByText('电话号码不能为空').waitFor()
  await top.getByPlaceholder('输入电话', { exact: true }).last().fill('0571-83023002')
  await tap('提交')
  await onTop(success)

  await app.goBack()
  await onTop('/pages/contacts/change-phone')
  // Submitting the unchanged form again leads to the success page without another request; the
  // comparison below accepts exactly one.
  await tap('提交')
  await onTop(success)
  // A removed number is still sent, marked with `delete: 1`, so the list has three entries.
  const mobile = [
    { ...contact[0], delete: 1 },
    { ...contact[1], delete: 0 },
    { id: '', name: '执行局', phone: '0571-83023002', delete: 0 },
  ]
  expect(sent).toMatchObject([{ id: office.id, mobile, remark: '' }])
  expect(sent[0]).not.toHaveProperty('imgs')

  await tap('返回机关详情')
  await onTop('/pages/contacts/dress-detail')
})

test('a new place on the map goes out with its areas and a picture', async () => {
  const { app, office, sent, top, tap, onTop, addPicture } = await correct('上海市', 'change-position')
  await tap('提交')
  await top.getByText('修改地址与原地址一致，不可提交').waitFor()

  await tap('点击图片区域更改位置')
  await onTop('/pages/common/choose-location/choose-location')
  // Collects the coordinates of the map's lookups from here on; the last one belongs to the place
  // where the drag ended.
  const pins: string[] = []
  app.on('request', (request) => {
    if (request.url().includes('geocode')) pins.push(new URL(request.url()).searchParams.get('location')!)
  })
  await quiet(app)
  const box = (await top.locator('.map-view').boundingBox())!
  await app.mouse.move(box.width / 2, 300)
  await app.mouse.down()
  // Drags the map 120 pixels left and 40 up, in steps, as a moving pointer would.
  await app.mouse.move(box.width / 2 - 120, 260, { steps: 8 })
  await app.mouse.up()
  await top.getByText(/^上海市.+号$/).waitFor()
  // The lookup carries longitude first, and both become numbers to match what the form sends.
  const [longitude, latitude] = pins.at(-1)!.split(',').map(Number)
  await tap('确定位置')

  await onTop('/pages/contacts/change-position')
  await addPicture()
  await top.getByRole('button', { name: '移除图片1' }).waitFor()
  const address = await top.getByRole('textbox', { name: '请输入地址' }).inputValue()
  await tap('提交')
  await onTop(success)
  // The map names no city within a city that is its own province.
  const areas = { province: '上海市', city: '上海市' }
  expect(sent).toMatchObject([
    { id: office.id, address, ...areas, longitude, latitude, imgs: [expect.any(Number)] },
  ])
})

test('leaving while a picture is on its way ends its upload without a fault', async () => {
  const { app, onTop, addPicture } = await correct('杭州市', 'change-phone')
  // The handler never answers, so the upload is still pending when the page is left.
  await app.route('**/upload_file', () => {})
  await Promise.all([app.waitForRequest('**/upload_file'), addPicture()])
  // Going back has to cancel the upload, which the browser reports as a failed request; the
  // listener must be ready before that.
  await Promise.all([app.waitForEvent('requestfailed'), app.goBack()])
  await onTop('/pages/contacts/dress-detail')
  await quiet(app)
})
