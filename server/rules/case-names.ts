/*
 * Composes the title of a case from its category, cause and parties, and numbers new cases.
 */
import { CATEGORY_ENUM } from '../../src/api/case-enums.ts'
import type { Firm } from '../firm.ts'

const { Criminal, PerennialConsultant, SpecialConsultant, SpecialServices } = CATEGORY_ENUM

export const membership = '会员法律服务'

/**
 * A trailing 专项 is cut before the suffix adds it again: 税务专项 gives 税务专项法律顾问, not 专项 twice.
 */
export function caseName(category: number, cause: string, client: string, opposite?: string) {
  if (category === PerennialConsultant) return `${client}常年法律顾问`
  if (category === SpecialConsultant) return `${client}${cause.replace(/专项$/, '')}专项法律顾问`
  if (category === SpecialServices) return `${client}${cause || membership}`
  if (category === Criminal) return `${client}涉嫌${cause}案`
  return opposite ? `${client}与${opposite}${cause}` : `${client}${cause}`
}

export const caseNumber = (id: number, day: string) => `（${day.slice(0, 4)}）律字第${id}号`

/** Goes on from those of the other cases. */
export function nextCaseNumber({ cases }: Firm, day: string) {
  // Numbers run on across years: after 第7号 and 第12号 comes 13. One that doesn't match counts as 0.
  const given = cases.map(({ number }) => Number(/第(\d+)号/.exec(number)?.[1] ?? 0))
  return caseNumber(Math.max(...given) + 1, day)
}
