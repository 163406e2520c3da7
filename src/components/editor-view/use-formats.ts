import { onBeforeUnmount, onMounted, type ShallowRef } from 'vue'

const toggles = [
  'bold',
  'italic',
  'underline',
  'strikeThrough',
  'insertUnorderedList',
  'insertOrderedList',
  'justifyFull',
  'justifyLeft',
  'justifyCenter',
  'justifyRight',
] as const

export type Toggle = (typeof toggles)[number] | 'h2'

/** The browser's size command knows seven steps; text has the largest until it gets the wanted size. */
const largest = '[style*="xxx-large"]'

/** How many characters of its line stand before the cursor. */
function placeInLine() {
  const { anchorNode, anchorOffset, isCollapsed } = getSelection()!
  const element = anchorNode instanceof Element ? anchorNode : anchorNode!.parentElement!
  const before = document.createRange()
  before.setStart(element.closest('li, p, div, td, h1, h2, h3, h4, h5, h6')!, 0)
  before.setEnd(anchorNode!, anchorOffset)
  return isCollapsed ? [...before.toString()].length : 0
}

/** The browser's own commands on the selection of a text, and the formats made of them. */
export function useFormats(
  field: Readonly<ShallowRef<HTMLElement | null>>,
  report: (formats: Toggle[]) => void,
) {
  let cursor: Range | undefined
  /** Chosen for the text that is typed next. */
  const next = new Map<string, string | boolean>()
  let size = ''
  let ofOldText: Element[] = []

  const isInside = (selection: Selection) => !!field.value?.contains(selection.anchorNode)

  function watchSelection() {
    const selection = getSelection()!
    if (!isInside(selection)) return
    cursor = selection.getRangeAt(0).cloneRange()
    const active: Toggle[] = toggles.filter((name) => document.queryCommandState(name))
    report(document.queryCommandValue('formatBlock') === 'h2' ? [...active, 'h2'] : active)
  }

  onMounted(() => document.addEventListener('selectionchange', watchSelection))
  onBeforeUnmount(() => document.removeEventListener('selectionchange', watchSelection))

  /** Takes the selection back from whatever had the focus since. */
  function resume() {
    const selection = getSelection()!
    if (isInside(selection)) return
    field.value!.focus({ preventScroll: true })
    selection.selectAllChildren(field.value!)
    selection.collapseToEnd()
    if (!cursor) return
    selection.removeAllRanges()
    selection.addRange(cursor)
  }

  function run(command: string, value?: string) {
    resume()
    document.execCommand('styleWithCSS', false, 'true')
    document.execCommand('defaultParagraphSeparator', false, 'p')
    document.execCommand(command, false, value)
    watchSelection()
  }

  function setList(name: string) {
    // No paragraph can hold a list: the markup would be read back as something else.
    const paragraphs = [...field.value!.querySelectorAll('p')]
    if (paragraphs.some((each) => getSelection()!.containsNode(each, true))) run('formatBlock', 'div')
    const place = placeInLine()
    run(name)
    // Chromium leaves the cursor at the start of the line.
    for (let missing = place - placeInLine(); missing > 0; missing--) {
      getSelection()!.modify('move', 'forward', 'character')
    }
  }

  function apply(name: string, value: string | boolean) {
    if (name === 'fontSize') {
      size = String(value)
      ofOldText = [...field.value!.querySelectorAll(largest)]
      run(name, '7')
    } else if (typeof value === 'string') run(name, value)
    else if (name === 'h2') run('formatBlock', value ? name : 'p')
    else if (name.startsWith('justify') && !value) run('justifyLeft')
    else if (document.queryCommandState(name) !== value) {
      if (name.endsWith('List')) setList(name)
      else run(name)
    }
  }

  /** Switches a format on or off, or sets a text size such as "22px" or a colour. */
  function format(name: Toggle, on: boolean): void
  function format(name: 'fontSize' | 'foreColor', value: string): void
  function format(name: string, value: string | boolean) {
    resume()
    apply(name, value)
    const isOfText = !/^(insert|justify|h2)/.test(name)
    if (isOfText && getSelection()!.isCollapsed) next.set(name, value)
  }

  /** The tap that brings the keyboard back moves the cursor, which drops the formats chosen for the next text. */
  function keepChosen() {
    if (getSelection()!.isCollapsed) next.forEach((value, name) => apply(name, value))
  }

  /** After each change of the text. */
  function settle(inputType: string) {
    const sized = size ? [...field.value!.querySelectorAll<HTMLElement>(largest)] : []
    const fresh = sized.filter((element) => !ofOldText.includes(element))
    for (const element of fresh) element.style.fontSize = size
    if (fresh.length) size = ''
    if (/^insert(Composition)?Text$/.test(inputType)) next.clear()
  }

  return { run, format, keepChosen, settle }
}
