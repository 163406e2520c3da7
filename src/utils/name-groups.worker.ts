/*
 * Groups the posted names off the page's thread and answers on the port sent along.
 */
import { pySortPlugin } from './py-sort-plugin'

onmessage = ({ data: people, ports: [reply] }: MessageEvent<{ name: string }[]>) =>
  reply.postMessage(pySortPlugin(people, { type: 'many' }))
