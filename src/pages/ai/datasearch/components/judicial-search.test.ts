/*
 * Checks that tags and filters turn into each other without loss: filters become tags, tags become
 * the request body, and taking tags away empties the filters.
 */
import { expect, test } from 'vitest'
import { caseQuery, caseTags, noFilters, withoutTag } from './judicial-search'

/**
 * Code 0 is here on purpose: a check for truthiness would drop it from the tags or from the body.
 */
const filters = {
  ...noFilters,
  refer: [
    { code: 2, name: '指导性案例' },
    { code: 0, name: '不公开案例' },
  ],
  causeId: [{ idPath: '1/2101', name: '合同纠纷' }],
  JudgmentTime: ['2024-01-01', '2024-12-31'],
}
const byDay = { id: 'sortJudgmentTime', name: '裁判日期', sort: 'asc' } as const

test('asks for what the tags tell', () => {
  const tags = caseTags(' 物业费', 'title', filters)
  expect(tags.map(({ label }) => label)).toEqual([
    '标题： 物业费',
    '参照级别：指导性案例',
    '参照级别：不公开案例',
    '案由：合同纠纷',
    '裁判日期：2024-01-01至2024-12-31',
  ])
  expect(caseQuery(tags, byDay)).toEqual({
    title: [' 物业费'],
    refer: [2, 0],
    causeId: ['1/2101'],
    JudgmentTime: ['2024-01-01', '2024-12-31'],
    sortJudgmentTime: 'asc',
  })
  expect(caseQuery(caseTags('浙0106', 'caseCode', noFilters), { id: 'relevance', name: '相关性' })).toEqual({
    caseCode: '浙0106',
  })
})

test('a tag that is taken away takes its filter with it', () => {
  // Empty text makes no tag, so each tag here belongs to a filter and `withoutTag` can take them
  // one by one.
  const left = caseTags('', 'fullText', filters).reduce(withoutTag, filters)
  expect(left).toEqual(noFilters)
})
