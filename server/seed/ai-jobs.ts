/*
 * Seeds one uploaded lease contract whose parties are two of the firm's own clients, and an empty
 * set of faults.
 */
import { makeFile } from '../documents/make-file.ts'
import { keep } from '../files.ts'
import type { Seed } from '../firm.ts'

const seed: Seed = {
  aiParses(firm) {
    // Takes the first two clients of type 2; with fewer, reading a name throws.
    const [lessor, lessee] = firm.clients.filter(({ type }) => type === 2)
    const lines = ['设备租赁合同', `甲方（出租人）：${lessor.name}`, `乙方（承租人）：${lessee.name}`]
    const file = keep(firm, makeFile('设备租赁合同.docx', lines, 0), '设备租赁合同.docx')
    return [{ id: 84_001, person_id: 1001, file, hasParties: true, asked: 0 }]
  },
  aiFaults: () => new Set(),
}
export default seed
