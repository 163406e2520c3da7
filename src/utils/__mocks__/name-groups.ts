import { pySortPlugin } from '../py-sort-plugin'

/** Only browsers have workers. */
export const groupByName = async (people: { name: string }[]) => pySortPlugin(people, { type: 'many' })
