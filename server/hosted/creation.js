import { given } from '/h5/tool.js'

const headers = { authorization: given('token') }

export const ask = (address, body) =>
  fetch(`/h5/data/${address}`, { method: 'POST', headers, body }).then(
    (response) => response.json(),
    () => ({ isLost: true, msg: '网络异常，请稍后重试' }),
  )

export const call = (name, body = {}) => ask(`creation/${name}`, JSON.stringify(body))

/**
 * Saves an article or a video that must not be there twice. What went out without an answer may have arrived, so it is
 * looked for before it goes out again. It is remembered at `place`, since the page may be left in between.
 */
export function keeper({ type, id, place }) {
  const remember = (lost) =>
    lost ? localStorage.setItem(place, JSON.stringify(lost)) : localStorage.removeItem(place)

  async function save(form) {
    const sent = JSON.stringify(form)
    const lost = JSON.parse(localStorage.getItem(place))
    const { code, msg, data } = await call('get_app_self_list', { type, page_size: 50 })
    if (code !== 1) return { code, msg }
    const arrived = data.rows.find((row) =>
      lost?.id ? row.id === lost.id : row.title === lost?.title && !lost.known.includes(row.id),
    )
    // A change can be sent again, until it has gone to the reviewers.
    if (arrived && lost.sent === sent && !(lost.id && arrived.button_option.edit)) {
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

  return { save, forget: () => remember() }
}
