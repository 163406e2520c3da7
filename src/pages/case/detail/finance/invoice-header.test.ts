/*
 * Tests when a tax number may be filled in, kept or cleared. The company search is replaced by
 * promises that stay open until a test calls `answer` with the name searched for, so answers can
 * arrive late or out of order. Each test therefore chooses a client first and answers afterwards.
 */
import { expect, test, vi } from 'vitest'
import { $api } from '@/api'
import type { CaseClientOption, CompanySuggestion } from '@/api/case-parties-record'
import type { ApiResponse } from '@/api/request'
import { useInvoiceHeader } from './invoice-header'

/**
 * Type 1 is a person, any other type a company.
 */
const client = (id: number, name: string, type = 2) => ({ id, name, type }) as CaseClientOption
const clients = [client(1, '甲公司'), client(2, '乙公司'), client(3, '丙', 1)]

/** The register answers when the test says so. */
function openHeader(offered = clients) {
  const answers = new Map<string, () => Promise<void>>()
  vi.spyOn($api.client, 'getThirdSearchList').mockImplementation((body) => {
    const { name } = body as { name: string }
    return new Promise((resolve) =>
      answers.set(name, async () => {
        // The branch stands before the exact name, so taking the first hit would give the wrong
        // number.
        const list = [`${name}分部`, name].map((corp_name) => ({
          corp_name,
          creditcode: `${corp_name}的税号`,
        }))
        const result = { list: list as CompanySuggestion[] }
        resolve([null, { data: { code: 1, msg: '', data: result }, result } as ApiResponse<typeof result>])
        // Resolving merely queues the code that waits for the answer; the timer lets it finish
        // before the test looks at the header.
        await new Promise((done) => setTimeout(done))
      }),
    )
  })
  return { ...useInvoiceHeader(offered), answer: (name: string) => answers.get(name)!() }
}

test('the only client is chosen, with its number from an exact hit', async () => {
  const { header, answer } = openHeader([clients[0]])
  await answer('甲公司')
  expect(header).toEqual({ client_id: 1, title: '甲公司', invoice_type: 1, tax_num: '甲公司的税号' })
  expect(openHeader().header.client_id).toBe(0)
})

test('no number goes to another client, whenever its answer comes', async () => {
  const { header, choose, answer } = openHeader()
  choose(1)
  choose(2)
  // Client 2 is chosen by now, so this late answer must change nothing.
  await answer('甲公司')
  expect(header.tax_num).toBe('')
  await answer('乙公司')
  expect(header.tax_num).toBe('乙公司的税号')
  header.invoice_type = 2
  choose(3)
  expect(header).toMatchObject({ title: '丙', invoice_type: 1, tax_num: '' })
})

test('a typed number stays; a found one goes with its name', async () => {
  const { header, choose, rename, answer } = openHeader()
  choose(1)
  header.tax_num = '9133'
  // The field is already filled, so the answer is dropped and the number has no owner; the rename
  // below leaves it alone.
  await answer('甲公司')
  rename('甲公司杭州分部')
  expect(header.tax_num).toBe('9133')
  choose(1)
  await answer('甲公司')
  // This time the number was found under 甲公司, so another name clears it.
  rename('丁公司')
  expect(header).toMatchObject({ title: '丁公司', tax_num: '' })
})
