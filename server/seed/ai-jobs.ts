import type { Guarded } from '../area.ts'
import type { Seed } from '../firm.ts'
import { keep } from '../files.ts'
import { makeFile } from '../documents/make-file.ts'
import type { FileRecord } from './files.ts'

/** A file that a job makes. */
export interface AiPaper {
  filename: string
  /** Tells it from the job's other files. */
  desc: string
  lines: string[]
}

/** What the assistant makes of files or instructions. */
export interface AiWork {
  /** What was sent along. */
  files: FileRecord[]
  papers: AiPaper[]
  /** Code of the kind of document to be drafted. */
  file_type?: number
  fails: boolean
  /** The papers as files, once it is done. */
  made?: FileRecord[]
}

/** A contract whose parties are being looked for. */
export interface AiParse {
  id: number
  person_id: number
  file: FileRecord
  hasParties: boolean
  /** How often somebody has asked for them. */
  asked: number
}

declare module '../firm.ts' {
  interface Firm {
    aiParses: Guarded<AiParse>
    /** What is to go wrong with the next contract or job. */
    aiFaults: Set<'nameless' | 'failed'>
  }
}

const seed: Seed = {
  aiParses(firm) {
    const [lessor, lessee] = firm.clients.filter(({ type }) => type === 2)
    const lines = ['设备租赁合同', `甲方（出租人）：${lessor.name}`, `乙方（承租人）：${lessee.name}`]
    const file = keep(firm, makeFile('设备租赁合同.docx', lines, 0), '设备租赁合同.docx')
    return [{ id: 84_001, person_id: 1001, file, hasParties: true, asked: 0 }]
  },
  aiFaults: () => new Set(),
}
export default seed
