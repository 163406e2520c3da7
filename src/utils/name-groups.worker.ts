import { pySortPlugin } from './py-sort-plugin'

onmessage = ({ data: names, ports: [reply] }: MessageEvent<string[]>) => {
  const people = names.map((name, index) => ({ name, index }))
  const groups = pySortPlugin(people, { type: 'many' })
  reply.postMessage(groups.map(({ letter, data }) => [letter, data.map(({ index }) => index)]))
}
