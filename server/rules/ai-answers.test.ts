/*
 * Checks that an answer stopped again and again is taken up at the right paragraph, by letting one
 * talk grow with each partial answer and each request to go on.
 */
import { expect, test } from 'vitest'
import { createFirm } from '../firm.ts'
import { composeAnswer } from './ai-answers.ts'

test('an answer goes on from the paragraph in which it was stopped, however often that happens', () => {
  const firm = createFirm()
  const talk = [{ from_type: 1, content: '合同违约金' }]
  const whole = composeAnswer(firm, talk).text
  const paragraphs = whole.split('\n\n')
  for (const [index, paragraph] of paragraphs.entries()) {
    const { references, text } = composeAnswer(firm, talk)
    expect(text).toBe(paragraphs.slice(index).join('\n\n'))
    const isLast = index === paragraphs.length - 1
    // Nine characters of the next paragraph do not count as having said it, so the next round
    // expects it from its beginning.
    const stoppedIn = isLast ? '' : `\n\n${paragraphs[index + 1].slice(0, 9)}`
    talk.push(
      { from_type: 2, content: references + paragraph + stoppedIn },
      { from_type: 1, content: '继续' },
    )
  }
  expect(whole).not.toContain(composeAnswer(firm, talk).text)
  talk.push({ from_type: 1, content: '合同违约金' })
  expect(composeAnswer(firm, talk).text).toBe(whole)
})
