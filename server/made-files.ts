import { extname } from 'node:path'
import { clip } from './documents/clip.ts'
import { makeFile } from './documents/make-file.ts'
import type { Firm } from './firm.ts'
import { judgmentText, lawNodes, lawText } from './rules/legal-texts.ts'

interface Printed {
  title: string
  text: string
  /** Its parts, for who draws them himself. */
  nodes?: object
}

/** The texts of each folder, by their ids. */
const folders: Record<string, (firm: Firm, id: number) => Printed | undefined> = {
  laws({ laws }, id) {
    const law = laws.find((each) => each.id === id)
    return law && { title: law.title, text: lawText(law), nodes: lawNodes(law) }
  },
  judgments({ judgments }, id) {
    const judgment = judgments.find((each) => each.id === id)
    return judgment && { title: judgment.title, text: judgmentText(judgment) }
  },
  templates: ({ contractTemplates }, id) => contractTemplates.find((each) => each.id === id),
}

/** A file that is made when somebody first asks for it, by its path below /files/. */
export function madeFile(firm: Firm, path: string): Blob | undefined {
  const [folder, id, filename = ''] = path.split('/')
  if (path === 'clips/clip.mp4') return clip()
  const printed = Object.hasOwn(folders, folder) ? folders[folder](firm, Number(id)) : undefined
  if (!printed) return undefined
  if (extname(filename) === '.json') return new Blob([JSON.stringify(printed.nodes)])
  return makeFile(filename, [printed.title, ...printed.text.split('\n')], 0)
}
