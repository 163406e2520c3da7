/** Milliseconds without a word, after which a stream counts as broken. */
const longestSilence = 120_000
const lookAfter = 5000

/**
 * Reads a server's events and hands on the data of each that has no name of its own. Unlike an `EventSource` it never
 * connects again, which would write an answer twice.
 */
export function readEvents(url: string, take: (data: string) => void) {
  const controller = new AbortController()
  return { ended: read(url, take, controller), close: () => controller.abort() }
}

/** Ends with the stream, and fails where it breaks. */
async function read(url: string, take: (data: string) => void, controller: AbortController) {
  let heard = Date.now()
  // A sleeping phone stops its timers, but not the time.
  const watch = setInterval(() => Date.now() - heard > longestSilence && controller.abort(), lookAfter)
  try {
    const { signal } = controller
    const response = await fetch(url, { headers: { accept: 'text/event-stream' }, signal })
    const type = response.headers.get('content-type') ?? ''
    if (!response.ok || !type.startsWith('text/event-stream')) throw new Error('no event stream')
    const reader = response.body!.getReader()
    const decoder = new TextDecoder()
    const readText = eventReader(take)
    for (;;) {
      const { done, value } = await reader.read()
      if (done || signal.aborted) return
      heard = Date.now()
      readText(decoder.decode(value, { stream: true }))
    }
  } finally {
    clearInterval(watch)
  }
}

/** Puts events together from the pieces in which their text arrives. */
export function eventReader(take: (data: string) => void) {
  let rest = ''
  let name = ''
  let data: string[] = []

  return (text: string) => {
    // A return at the very end may be half of a line's end.
    const lines = (rest + text).split(/\r\n|\n|\r(?!$)/)
    rest = lines.pop()!
    for (const line of lines) {
      if (!line) {
        if (data.length && (!name || name === 'message')) take(data.join('\n'))
        name = ''
        data = []
        continue
      }
      const [, field, value] = /^([^:]*)(?:: ?(.*))?$/s.exec(line)!
      if (field === 'data') data.push(value ?? '')
      else if (field === 'event') name = value ?? ''
    }
  }
}
