/*
 * Checks the way of an answer's references: `storedAnswer` splits them from the text,
 * `referencesOf` reads them and `citedBy` finds the one behind a mark. The folding of long
 * excerpts is tested along with them.
 */
import { expect, test } from 'vitest'
import { foldedText } from './folded-text'
import { citedBy, referencesOf } from './references'
import { newRow, storedAnswer } from './rows'

const block = (found: object) => `<ref>${JSON.stringify(found)}</ref>`
const message = { id: 1, chatgpt_dialog_id: 1, from_type: 2, img_url: [], file_url: [], create_time: 1 }

// The answer at index 2 has found nothing itself, so the search goes back to index 0; index 3
// comes later and must not be used. Mark '2' is the second law, and the version of the whole block
// is copied onto it.
test('finds what a mark stands for, if need be among what an earlier answer has found', () => {
  const laws = [{ title: '一' }, { title: '二' }]
  const rows = [
    newRow({ from_type: 2, status: 'success', netContent: block({ version: 'v2', laws }) }),
    newRow({ from_type: 1, status: 'success' }),
    newRow({ from_type: 2, status: 'success' }),
    newRow({ from_type: 2, status: 'success', netContent: block({ h5: [{ name: '后来' }] }) }),
  ]
  expect(citedBy(rows, rows[2], 'laws', '2')).toEqual({
    references: { h5: [], laws: [{ title: '二', version: 'v2' }], cases: [] },
    number: 2,
  })
  // Marks count from 1, so '0' and '3' both miss a list of two.
  for (const mark of ['0', '3']) expect(citedBy(rows, rows[2], 'laws', mark)).toBeUndefined()
  expect(citedBy(rows, rows[2], 'ref', '1')).toBeUndefined()
})

test.each(['', '<ref>{"h5"', '<ref>null</ref>', '<ref>{"laws":"x"}</ref>'])('reads nothing in %s', (text) => {
  expect(referencesOf(text)).toEqual({ h5: [], laws: [], cases: [] })
})

// Only blocks at the very front are taken off, so one within the text stays. Of several in front
// the first is kept, and all leave the text.
test.each([
  ['一段话', '', '一段话'],
  [`${block({ laws: [] })}一<ref>二</ref>`, block({ laws: [] }), '一<ref>二</ref>'],
  [`${block({ h5: [] })}\n${block({ h5: [] })}一`, block({ h5: [] }), '一'],
])('takes the references off the front of a stored answer: %s', (content, netContent, text) => {
  expect(storedAnswer({ ...message, content })).toMatchObject({ netContent, content: text })
})

// 100 letters weigh 100, which at 25 a line makes exactly 4 lines and fits. 60 Chinese characters
// weigh 120 and need 5 lines, but stay whole, being under 90 characters; 91 are cut to 87 and
// three dots.
test.each([
  ['a'.repeat(100), undefined],
  ['条'.repeat(60), '条'.repeat(60)],
  ['条'.repeat(91), `${'条'.repeat(87)}...`],
  ['一\n二\n三\n四\n五', '一\n二\n三\n四\n五'],
])('folds an excerpt of more than four lines: %s', (text, folded) => {
  expect(foldedText(text)).toBe(folded)
})
