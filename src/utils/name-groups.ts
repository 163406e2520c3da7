let reader: Worker | undefined

/** Groups people as `pySortPlugin` does, but beside the page: reading thousands of names keeps a phone busy. */
export function groupByName<Person extends { name: string }>(people: Person[]) {
  const worker = (reader ??= new Worker(new URL('./name-groups.worker.ts', import.meta.url), {
    type: 'module',
  }))
  const { port1: answer, port2: reply } = new MessageChannel()
  return new Promise<{ letter: string; data: Person[] }[]>((resolve, reject) => {
    const fail = () => {
      reader = undefined
      reject(new Error('The names could not be read'))
    }
    worker.addEventListener('error', fail)
    answer.onmessage = ({ data: groups }: MessageEvent<[letter: string, places: number[]][]>) => {
      worker.removeEventListener('error', fail)
      answer.close()
      resolve(groups.map(([letter, places]) => ({ letter, data: places.map((place) => people[place]) })))
    }
    worker.postMessage(
      people.map(({ name }) => name),
      [reply],
    )
  })
}
