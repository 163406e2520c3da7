/*
 * Edits one band through the mounted component and checks that its upper bound must lie strictly
 * between those of its neighbours. The page feeds each update back into `form`, so the final
 * bounds can be read there.
 */
import { expect, test } from 'vitest'
import { h, reactive } from 'vue'
import type { RiskBand } from '@/api/case-form-record'
import { elements, mountPages, tap, type } from '@/platform/pages/testing'
import { defaultBands } from './fee-form'
import RiskBands from './risk-bands.vue'

test('a band ends above the one before it and below the next one', async () => {
  const rates = [100, 500, 1000, 0].map((code) => ({ code, max: 18 }))
  const form = reactive({ bands: defaultBands(rates) })
  const page = () =>
    h(RiskBands, {
      rates,
      modelValue: form.bands,
      'onUpdate:modelValue': (bands: RiskBand[]) => (form.bands = bands),
    })
  await mountPages({ '/bands': page })
  // Opens the second band, which runs from 100 to 500 and is followed by one up to 1000.
  elements('.percent')[1].click()
  await expect.poll(() => elements('.fields input').length).toBeGreaterThan(1)
  const [max, percent] = elements('.fields input').slice(-2)
  await type(percent, '8')
  // The next band's own bound of 1000 is refused as well, not just what exceeds it.
  for (const [typed, fault] of [
    ['50', '不超过金额须大于100万元'],
    ['1000', '不超过金额须小于1000万元'],
  ]) {
    await type(max, typed)
    await tap('确定')
    expect(document.body.textContent).toContain(fault)
  }
  await type(max, '600')
  await tap('确定')
  expect(form.bands.map(({ max_value }) => Number(max_value))).toEqual([100, 600, 1000, 0])
})
