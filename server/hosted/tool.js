const query = new URLSearchParams(location.search || location.hash.split('?')[1])

/** What the address says, such as the login's token. */
export const given = (name) => query.get(name) ?? ''

/** Asks the app around this page for something. */
export const post = (message) => parent.postMessage([message], '*')

/** Fills the head of the page, which keeps clear of the phone's own bars. */
export function startPage(title) {
  document.title = title
  const { style } = document.documentElement
  style.setProperty('--top', `${Number(given('safeAreaTop'))}px`)
  style.setProperty('--bottom', `${Number(given('safeAreaBottom'))}px`)
  const header = document.querySelector('header')
  if (given('nohead')) return header.remove()
  const back = document.createElement('button')
  back.ariaLabel = '返回'
  back.onclick = () => (location.hash ? history.back() : post({ action: 'navigateBack' }))
  const heading = document.createElement('h1')
  heading.textContent = title
  header.replaceChildren(back, heading)
}

/** Works the results out at every change of the form. */
export function calculate(work) {
  const [form] = document.forms
  function show() {
    const results = work(Object.fromEntries(new FormData(form)))
    for (const output of document.querySelectorAll('output')) output.textContent = results[output.name] ?? '-'
  }
  form.oninput = show
  show()
}

/** The days from one day to another, both as date fields hold them; nothing while one is missing. */
export const daysBetween = (from, to) =>
  from && to ? (Date.parse(to) - Date.parse(from)) / 86_400_000 : undefined

export const money = (amount) =>
  amount.toLocaleString('zh-CN', { minimumFractionDigits: 2, maximumFractionDigits: 2 })
