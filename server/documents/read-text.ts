import { extname } from 'node:path'
import { inflateRawSync } from 'node:zlib'

const local = 'PK\u0003\u0004'
const headLength = 30
const deflated = 8

/** A part of a zipped file by its path, packed or as it is. */
function partOf(archive: Buffer, path: string): string {
  for (let at = archive.indexOf(path); at >= 0; at = archive.indexOf(path, at + 1)) {
    const head = archive.subarray(Math.max(at - headLength, 0), at)
    if (head.toString('latin1', 0, 4) !== local) continue
    const start = at + path.length + head.readUInt16LE(28)
    if (head.readUInt16LE(8) === deflated) return inflateRawSync(archive.subarray(start)).toString()
    return archive.toString('utf8', start, start + head.readUInt32LE(18))
  }
  return ''
}

const entities: Record<string, string> = { amp: '&', lt: '<', gt: '>', quot: '"', apos: "'" }

/** The words of a Word document, a paragraph a line. */
const wordText = (file: Buffer) =>
  partOf(file, 'word/document.xml')
    .replaceAll('</w:p>', '\n')
    .replace(/<[^<>]*>/g, '')
    .replace(/&(\w+);/g, (entity, name) => entities[name] ?? entity)

const readers: Record<string, (file: Buffer) => string> = {
  '.docx': wordText,
  '.txt': (file) => file.toString(),
}

/** What a file says; nothing where that can't be read. */
export function readText(filename: string, file: Buffer): string {
  try {
    return readers[extname(filename).toLowerCase()]?.(file) ?? ''
  } catch {
    return ''
  }
}
