/** In px, as all clients draw them. */
const height = 18
const font = '15px sans-serif'
/** Phones show several points for each px. */
const scale = 3

/** The name of somebody who is mentioned, as a picture within the text that carries his id. */
function mentionOf({ id, name }: { id: number; name: string }): HTMLImageElement {
  const canvas = document.createElement('canvas')
  const pen = canvas.getContext('2d')!
  pen.font = font
  const text = `@${name}`
  const width = Math.ceil(pen.measureText(text).width)
  // A new size resets the pen.
  Object.assign(canvas, { width: width * scale, height: height * scale })
  pen.scale(scale, scale)
  Object.assign(pen, { font, fillStyle: '#417FF9', textAlign: 'center', textBaseline: 'middle' })
  pen.fillText(text, width / 2, height / 2)

  const picture = document.createElement('img')
  picture.src = canvas.toDataURL()
  picture.setAttribute('width', `${width}px`)
  picture.setAttribute('height', `${height}px`)
  picture.dataset.custom = String(id)
  return picture
}

/** The markup with mentions at the end of its last paragraph, where the text goes on behind them. */
export function withMentions(html: string, people: { id: number; name: string }[]): string {
  const text = document.createElement('div')
  text.innerHTML = html
  const last = text.lastElementChild ?? text
  // The line break of an empty paragraph would stand before them.
  if (!last.textContent && !last.querySelector('img')) last.replaceChildren()
  last.append(...people.map(mentionOf))
  return text.innerHTML
}

/** Everybody who is mentioned, in the text's order. */
export const mentionedIn = (html: string) => [...html.matchAll(/data-custom="(\d+)"/g)].map(([, id]) => id)

/** Whether an "@" is all that a text has beyond the former one. */
export function isAtTyped(former: string, text: string): boolean {
  // Between words, browsers write other blanks than they read.
  const added = [...text.replace(/\s/g, '')]
  for (const character of former.replace(/\s/g, '')) {
    const place = added.indexOf(character)
    if (place >= 0) added.splice(place, 1)
  }
  return added.join('') === '@'
}

/** Pictures and text stand on one line in every client. */
export const asSent = (html: string) =>
  html.replaceAll('<p>', '<p style="display: flex; align-items: center;flex-wrap: wrap;">')
