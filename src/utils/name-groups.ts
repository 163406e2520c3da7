let worker: Worker | undefined

/** Groups people as `pySortPlugin` does, but beside the page: reading thousands of names keeps a phone busy. */
export function groupByName<Person extends { name: string }>(people: Person[]) {
  const reader = (worker ??= new Worker(new URL('./name-groups.worker.ts', import.meta.url), {
    type: 'module',
  }))
  const { port1: answer, port2: reply } = new MessageChannel()
  return new Promise<{ letter: string; data: Person[] }[]>((resolve, reject) => {
    const fail = () => {
      worker = undefined
      reject(new Error('The names could not be read'))
    }
    reader.addEventListener('error', fail)
    answer.onmessage = ({ data: groups }) => {
      reader.removeEventListener('error', fail)
      answer.close()
      resolve(groups)
    }
    reader.postMessage(people, [reply])
  })
}
