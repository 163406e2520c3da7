/*
 * Runs the page on which an article is written, in two steps: the text, then its settings, told
 * apart by the address's hash. It first loads the choices and the stored article, builds the
 * boxes, and only then fills the form, from a draft on this phone if there is one. Every input
 * writes the draft again through read(), and send() hands the same fields to the keeper, which
 * guards against saving twice. `isBusy` is shared by uploads and sending, so that they don't
 * overlap.
 */
import { ask, call, keeper } from '/h5/creation.js'
import { given, post, startPage } from '/h5/tool.js'

const find = (selector) => document.querySelector(selector)

let silence
function tell(text, stays) {
  const news = find('#news')
  news.textContent = text
  news.hidden = !text
  // Otherwise the timer of an earlier message would hide this one too soon. A message that stays
  // gets no timer and stands until the next tell().
  clearTimeout(silence)
  if (!stays) silence = setTimeout(() => (news.hidden = true), 2000)
}

/** While something is on its way, nothing else begins. */
let isBusy = false
/**
 * Doesn't look at `isBusy` itself; callers must do so before they start the work. It counts on
 * `work` never rejecting, as that would leave the page busy for good: ask() turns a lost
 * connection into an answer with a message.
 */
async function wait(text, work) {
  isBusy = true
  tell(text, true)
  const answer = await work
  isBusy = false
  tell(answer.code === 1 ? '' : answer.msg)
  return answer
}

startPage(given('editId') ? '编辑文章' : '写文章')

const write = find('#write')
const settings = find('#settings')
const text = find('#text')
const id = given('editId')
/** What was typed stays on this phone until it has been saved, or its user signs out of the app. */
const place = `quillmora:own-${given('user_id')}-typed-article-${id || 'new'}`
/**
 * The keeper's note of an unanswered save has a key of its own, ending in -lost, so writing the
 * draft doesn't overwrite it.
 */
const { save, hasArrived, forget } = keeper({ type: 1, id, place: `${place}-lost` })
let cover = ''
let isOwnCover = true

const ticked = (group) => [...find(group).querySelectorAll(':checked')].map(({ value }) => Number(value))

/**
 * Has the shape of a stored article, so fill() can take either. The time loses its T here,
 * 2031-02-11T09:00 becoming 2031-02-11 09:00, and fill() puts it back.
 */
const read = () => ({
  title: write.title.value.trim(),
  content: text.innerHTML,
  cover_url: cover,
  is_auto_create_cover: isOwnCover ? '0' : '1',
  column_ids: ticked('#columns'),
  tag_list: ticked('#tags').map((id) => ({ id })),
  plan_publish_time_text: settings.time.value.replace('T', ' '),
  intro: settings.intro.value.trim(),
  source: Number(settings.source.value),
  source_from: settings.source_from.value.trim(),
})

function showCover(address, isOwn) {
  cover = address
  isOwnCover = isOwn
  find('#shown').hidden = !address
  if (address) find('#shown').src = address
}

const showSource = () => (settings.source_from.hidden = settings.source.value !== '2')

/** What others have written into a text must not run here. */
function clean(html) {
  // Parsed into a separate document, the text runs no scripts or event handlers while they are
  // being taken out, as it could if it were put into the page first.
  const { body } = new DOMParser().parseFromString(html, 'text/html')
  for (const each of body.querySelectorAll(
    'script, style, iframe, object, embed, link, meta, form, svg, math',
  ))
    each.remove()
  // The attributes are copied before the loop, because removing one from the live list would make
  // the loop skip its neighbour.
  for (const each of body.querySelectorAll('*'))
    for (const { name, value } of [...each.attributes])
      if (name.startsWith('on') || /^\s*(javascript|data:text)/i.test(value)) each.removeAttribute(name)
  return body.innerHTML
}

/**
 * Needs the boxes and the source options in place: offer() has to run first, or there is nothing
 * to tick.
 */
function fill(article) {
  write.title.value = article.title
  text.innerHTML = clean(article.content)
  // A draft holds '0' or '1' as text; String() lets a number pass as well.
  showCover(article.cover_url, String(article.is_auto_create_cover) !== '1')
  for (const box of find('#columns').querySelectorAll('input'))
    box.checked = article.column_ids.includes(Number(box.value))
  for (const box of find('#tags').querySelectorAll('input'))
    box.checked = article.tag_list.some(({ id }) => id === Number(box.value))
  settings.time.value = article.plan_publish_time_text.replace(' ', 'T')
  settings.intro.value = article.intro
  settings.source.value = article.source
  settings.source_from.value = article.source_from ?? ''
  showSource()
}

function offer(group, choices) {
  find(group).replaceChildren(
    ...choices.map(({ id, name }) => {
      const label = document.createElement('label')
      const box = document.createElement('input')
      Object.assign(box, { type: 'checkbox', value: id })
      label.append(box, name)
      return label
    }),
  )
}

tell('加载中…', true)
const [options, columns, tags, stored] = await Promise.all([
  call('get_option_list'),
  call('get_column_tree'),
  call('get_tag_list'),
  id ? call('app_edit_info', { id }) : { code: 1 },
])
tell('')
/**
 * A lost connection gives an answer without a code, which counts as failed here too.
 */
const failed = [options, columns, tags, stored].find(({ code }) => code !== 1)
if (failed) {
  const retry = document.createElement('button')
  retry.className = 'action'
  retry.textContent = `${failed.msg}，点击重试`
  retry.onclick = () => location.reload()
  document.body.append(retry)
  // The form waits for the retry.
  await new Promise(() => {})
}

// Only the second level of the tree can be ticked; a column without children adds nothing.
offer(
  '#columns',
  columns.data.flatMap(({ children = [] }) => children),
)
offer('#tags', tags.data)
settings.source.replaceChildren(...options.data.source_from.map(({ code, name }) => new Option(name, code)))
function drop() {
  localStorage.removeItem(place)
  forget()
}
let typed = JSON.parse(localStorage.getItem(place))
// A draft whose save did arrive, though its answer was lost, is dropped. drop() returns nothing,
// so `typed` becomes undefined and the stored article is shown instead.
if (typed && (await hasArrived(typed))) typed = drop()
if (typed || stored.data) fill(typed || stored.data)
find('#restored').hidden = !typed
find('#restored button').onclick = () => {
  drop()
  location.reload()
}

/**
 * Changes made by script fire no input event, so handlers that set the cover or untick a box call
 * this themselves.
 */
const keep = () => localStorage.setItem(place, JSON.stringify(read()))

/** For browsers that don't know `field-sizing`. */
function fitTitle() {
  if (CSS.supports('field-sizing', 'content')) return
  // scrollHeight is never less than the current height, so without this reset the field could grow
  // but not shrink.
  write.title.style.height = 'auto'
  write.title.style.height = `${write.title.scrollHeight}px`
}
document.oninput = () => {
  fitTitle()
  keep()
}

document.execCommand('defaultParagraphSeparator', false, 'p')
for (const button of document.querySelectorAll('[data-command]')) {
  // The text keeps its selection.
  button.onmousedown = (event) => event.preventDefault()
  button.onclick = () => {
    const { command, value } = button.dataset
    // Pressing a button whose format is already on turns the paragraph back into a plain one: h2
    // pressed on an h2 sends p. Buttons without a value pass nothing.
    const isOn = value && document.queryCommandValue(command) === value
    document.execCommand(command, false, isOn ? 'p' : value)
  }
}

async function upload(input) {
  const [file] = input.files
  // Clearing the field lets the same file be chosen again, which would otherwise fire no change
  // event. The file is taken out first, as clearing empties the list.
  input.value = ''
  if (!file || isBusy) return
  const picture = new Image()
  picture.src = URL.createObjectURL(file)
  const isReadable = await picture.decode().then(
    () => true,
    () => false,
  )
  URL.revokeObjectURL(picture.src)
  if (!isReadable) return tell('该图片无法读取，请换一张')
  const body = new FormData()
  body.append('file', file)
  const { data } = await wait('上传中…', ask('files', body))
  // Undefined after a failure, which wait() has already reported; callers just stop.
  return data?.fullurl
}

/** Where the picture will stand: choosing one takes the focus. */
let cursor
text.onblur = () => (cursor = getSelection().rangeCount ? getSelection().getRangeAt(0) : undefined)
find('#picture').onchange = async ({ target }) => {
  const address = await upload(target)
  if (!address) return
  text.focus()
  if (cursor) {
    getSelection().removeAllRanges()
    getSelection().addRange(cursor)
  }
  document.execCommand('insertImage', false, address)
}
find('#cover').onchange = async ({ target }) => {
  const address = await upload(target)
  if (address) showCover(address, true)
  keep()
}
find('#change').onclick = async () => {
  const { data = [], msg, code } = await call('get_cover_list', { type: 1 })
  if (code !== 1) return tell(msg)
  // With 4 covers, a random 0.6 gives index 2. An empty list gives undefined, and so no cover.
  showCover(data[Math.floor(Math.random() * data.length)] ?? '', false)
  keep()
}
settings.source.onchange = showSource
find('#columns').onchange = ({ target }) => {
  // The box is already ticked here, so a fourth counts as 4 and is undone. The input event came
  // earlier and stored all four, hence the second keep().
  if (ticked('#columns').length <= 3) return
  target.checked = false
  keep()
  tell('最多只能选3个栏目')
}

function showStep() {
  settings.hidden = location.hash !== '#settings'
  write.hidden = !settings.hidden
  // A hidden title has no height to measure, so it is fitted again once shown.
  fitTitle()
  scrollTo(0, 0)
}
addEventListener('hashchange', showStep)
showStep()
find('#next').onclick = () => {
  if (isBusy) return
  if (!read().title || !text.textContent.trim()) return tell('请先输入标题和正文')
  location.hash = 'settings'
}

async function send(submit) {
  if (isBusy) return
  if (submit === 'publish' && !cover) return tell('请添加封面')
  const form = { ...read(), relate_type: '2', type: 1, video_url: '', submit }
  const { code } = await wait('提交中…', save(form))
  if (code !== 1) return
  // wait() has just cleared this. Setting it again blocks a second press during the 800 ms before
  // the page closes.
  isBusy = true
  localStorage.removeItem(place)
  tell(submit === 'save' ? '保存成功' : '提交成功')
  setTimeout(() => post({ action: 'navigateBack' }), 800)
}
for (const button of document.querySelectorAll('[data-submit]'))
  button.onclick = () => send(button.dataset.submit)
