import { given } from '/h5/tool.js'

const headers = { authorization: given('token') }

export const ask = (address, body) =>
  fetch(`/h5/data/${address}`, { method: 'POST', headers, body })
    .then((response) => response.json())
    .catch(() => ({ isLost: true, msg: '网络异常，请稍后重试' }))

export const call = (name, body = {}) => ask(`creation/${name}`, JSON.stringify(body))

/**
 * Saves an article or a video that must not be there twice. What went out without an answer may have arrived, so it is
 * looked for before it goes out again. It is remembered at `place`, since the page may be left in between.
 */
export function keeper({ type, id, place }) {
  const remember = (lost) =>
    lost ? localStorage.setItem(place, JSON.stringify(lost)) : localStorage.removeItem(place)

  /** What went out without an answer, and the row in which it has arrived. */
  async function look() {
    const lost = JSON.parse(localStorage.getItem(place))
    const { code, msg, data } = await call('get_app_self_list', { type, page_size: 50 })
    const arrived = data?.rows.find((row) =>
      lost?.id ? row.id === lost.id : row.title === lost?.title && !lost.known.includes(row.id),
    )
    // A change can be sent again, until it has gone to the reviewers.
    const isDone = arrived && !(lost.id && arrived.button_option.edit)
    return { code, msg, data, lost, arrived, isDone }
  }

  /** Whether nothing is left to send of a text that was being written, as its fields. */
  async function hasArrived(typed) {
    if (!localStorage.getItem(place)) return false
    const { lost, isDone } = await look()
    const sent = isDone ? JSON.parse(lost.sent) : {}
    return JSON.stringify({ ...sent, ...typed }) === lost.sent
  }

  async function save(form) {
    const sent = JSON.stringify(form)
    const { code, msg, data, lost, arrived, isDone } = await look()
    if (code !== 1) return { code, msg }
    if (isDone && lost.sent === sent) {
      remember()
      return { code: 1 }
    }
    const target = arrived?.id ?? id
    const known = lost?.known ?? data.rows.map((row) => row.id)
    remember({ id: target && Number(target), title: form.title, sent, known })
    const answer = await call(target ? 'app_edit' : 'app_add', { ...form, ...(target && { id: target }) })
    if (!answer.isLost) remember(answer.code === 1 ? undefined : lost)
    return answer
  }

  return { save, hasArrived, forget: () => remember() }
}
