import { nextTick, shallowRef, type Ref } from 'vue'
import { literally } from '@/utils/text-pieces'
import { jumpTo } from './jump-to'

/** Finds a text within what is drawn, and leads from match to match. */
export function useFind(body: Readonly<Ref<HTMLElement | null>>) {
  const count = shallowRef(0)
  /** The match that the reader stands at, from 0. */
  const current = shallowRef(-1)
  let marks: HTMLElement[] = []
  let replaced: { text: Text; pieces: ChildNode[] }[] = []

  function clear() {
    for (const { text, pieces } of replaced) {
      pieces[0].before(text)
      for (const piece of pieces) piece.remove()
    }
    replaced = []
    marks = []
    count.value = 0
    current.value = -1
  }

  async function find(keyword: string) {
    clear()
    const wanted = keyword.trim()
    if (!wanted || !body.value) return
    const pattern = new RegExp(`(${literally(wanted)})`, 'gi')
    const walker = document.createTreeWalker(body.value, NodeFilter.SHOW_TEXT)
    const texts: Text[] = []
    while (walker.nextNode()) texts.push(walker.currentNode as Text)
    for (const text of texts) markIn(text, pattern)
    count.value = marks.length
    // The page makes room for the matches' count first.
    await nextTick()
    if (marks.length) show(0)
  }

  /** Every second piece is a match. */
  function markIn(text: Text, pattern: RegExp) {
    const parts = text.data.split(pattern)
    if (parts.length === 1) return
    const pieces = parts.map((part, index) => (index % 2 ? markOf(part) : document.createTextNode(part)))
    text.replaceWith(...pieces)
    replaced.push({ text, pieces })
  }

  function markOf(part: string) {
    const mark = document.createElement('span')
    mark.id = `search-highlight-${marks.length}`
    mark.className = 'search-highlight'
    mark.textContent = part
    marks.push(mark)
    return mark
  }

  function show(index: number) {
    marks[current.value]?.classList.remove('search-highlight-current')
    current.value = index
    marks[index].classList.add('search-highlight-current')
    jumpTo(marks[index])
  }

  /** Behind the last match comes the first again. */
  const step = (by: 1 | -1) => show((current.value + by + marks.length) % marks.length)

  return { count, current, find, step, clear }
}
