import { crc32 } from 'node:zlib'

interface Entry {
  name: Buffer
  content: Buffer
  offset: number
}

const marks = { local: 0x04034b50, central: 0x02014b50, end: 0x06054b50 }
/** Names are in UTF-8. */
const flags = 0x0800
/** The first day that the format knows. */
const date = 0x0021

/** An archive of texts and other contents by their paths, stored as they are. */
export function zip(contents: Record<string, string | ArrayBuffer>) {
  let offset = 0
  const entries = Object.entries(contents).map(([path, content]) => {
    const bytes = typeof content === 'string' ? Buffer.from(content) : Buffer.from(content)
    const entry = { name: Buffer.from(path), content: bytes, offset }
    offset += 30 + entry.name.length + entry.content.length
    return entry
  })
  const files = entries.flatMap((entry) => [header('local', entry), entry.name, entry.content])
  const directory = Buffer.concat(entries.flatMap((entry) => [header('central', entry), entry.name]))
  const end = Buffer.alloc(22)
  end.writeUInt32LE(marks.end)
  end.writeUInt16LE(entries.length, 8)
  end.writeUInt16LE(entries.length, 10)
  end.writeUInt32LE(directory.length, 12)
  end.writeUInt32LE(offset, 16)
  return Buffer.concat([...files, directory, end])
}

/** Both kinds tell the same facts, the central one after one more version and before the file's place. */
function header(kind: 'local' | 'central', { name, content, offset }: Entry) {
  const central = kind === 'central'
  const shared = Buffer.alloc(26)
  shared.writeUInt16LE(20, 0)
  shared.writeUInt16LE(flags, 2)
  shared.writeUInt16LE(date, 8)
  shared.writeUInt32LE(crc32(content), 10)
  shared.writeUInt32LE(content.length, 14)
  shared.writeUInt32LE(content.length, 18)
  shared.writeUInt16LE(name.length, 22)
  const mark = Buffer.alloc(central ? 6 : 4)
  mark.writeUInt32LE(marks[kind])
  if (!central) return Buffer.concat([mark, shared])
  mark.writeUInt16LE(20, 4)
  const place = Buffer.alloc(14)
  place.writeUInt32LE(offset, 10)
  return Buffer.concat([mark, shared, place])
}
