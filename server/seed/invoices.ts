/*
 * Derives invoices from the payments the firm has received, in their order. An issued one gets a
 * number, a date one day after the payment and a stored PDF; one merely applied for has none of
 * these.
 */
import dayjs from 'dayjs'
import { makeFile } from '../documents/make-file.ts'
import { keep } from '../files.ts'
import type { Seed } from '../firm.ts'
import type { Invoice } from '../records/invoices.ts'

const seed: Seed = {
  /** The first payment of a case has its invoice, and half of a second one is applied for. */
  invoices: (firm) => {
    // Cases that already have an invoice; it fills up as the payments are walked through.
    const seen = new Set<number>()
    // The index below counts only what passes this filter, so ids have no gaps.
    return firm.receivedPayments
      .filter(({ project_id, amount }) => amount > 0 && project_id % 5 !== 4)
      .map(({ project_id, payer, amount, time }, index): Invoice => {
        // Must be asked before the case is added, or even its first payment would count as second.
        // A third one counts as second too.
        const isSecond = seen.has(project_id)
        seen.add(project_id)
        const invoice = { id: 7001 + index, project_id, title: payer, tax_num: '', remark: '' }
        if (isSecond) return { ...invoice, type: 2, amount: amount / 2 }
        // Index 2 gives 20000000 + 15838, hence 273320015838.
        const number = `2733${String(20_000_000 + index * 7919)}`
        const lines = [
          '电子发票（普通发票）',
          `发票号码：${number}`,
          `购买方：${payer}`,
          `金额：${amount} 元`,
        ]
        const filename = `发票${number}.pdf`
        return {
          ...invoice,
          type: 1,
          amount,
          issued: {
            number,
            time: dayjs(time).add(1, 'day').format('YYYY-MM-DD'),
            file: keep(firm, makeFile(filename, lines, index), filename),
          },
        }
      })
  },
}
export default seed
