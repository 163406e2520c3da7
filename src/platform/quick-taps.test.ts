/*
 * Importing the module puts its click guard on the document, and each case sends clicks with
 * made-up times and places through it. The ids of the elements that a click reached gather in one
 * list, which is then compared with the expected order.
 */
import { beforeEach, expect, test } from 'vitest'
import './quick-taps'

let time = 0
const hit: string[] = []

beforeEach(() => {
  document.body.innerHTML = `
    <button id="first"><i id="glyph"></i><span id="text"></span></button>
    <button id="second"></button>
    <label id="label"><span id="name"></span><input id="field" type="checkbox" /></label>
    <div id="bar"><h1 id="title"></h1></div>
    <div id="mask"></div>`
  for (const { id } of document.querySelectorAll<HTMLElement>('[id]')) {
    // Clicks that bubble up from a child are not counted, so one tap records one id.
    document.getElementById(id)!.onclick = (event) =>
      void (event.target === event.currentTarget && hit.push(id))
  }
  hit.splice(0)
  // The guard remembers the last tap across tests, so the clock jumps well past its 350 ms.
  time += 10_000
})

function tap(id: string, pause = 0, x = 100, detail = 1) {
  const event = new MouseEvent('click', { bubbles: true, cancelable: true, clientX: x, clientY: 300, detail })
  Object.defineProperty(event, 'timeStamp', { value: (time += pause) })
  document.getElementById(id)!.dispatchEvent(event)
}

// In the third row the last tap comes 560 ms after the first and is still dropped, since the stray
// one between them renewed the time.
test.each<[string, Parameters<typeof tap>[], string[]]>([
  ['another control at the same place gets nothing', [['first'], ['second', 280]], ['first']],
  ['nor does a layer that has come over it', [['first'], ['mask', 150]], ['first']],
  ['nor does it after more impatient taps', [['first'], ['second', 280], ['second', 280]], ['first']],
  ['it does after a pause', [['first'], ['second', 360]], ['first', 'second']],
  ['keys of a keypad lie apart', [['first'], ['second', 80, 160]], ['first', 'second']],
  ['the same control is hit wherever its parts lie', [['glyph'], ['text', 150]], ['glyph', 'text']],
  ['two taps on a bar reach it', [['title'], ['bar', 150]], ['title', 'bar']],
  ['a label and its field are one', [['field'], ['name', 150]], ['field', 'name', 'field']],
  ['a key or a script is no tap', [['first'], ['second', 80, 100, 0]], ['first', 'second']],
])('of two quick taps: %s', (_, taps, reached) => {
  for (const each of taps) tap(...each)
  expect(hit).toEqual(reached)
})
