/*
 * Walks the opened entries depth first, gathers their contents by path in one flat map and zips
 * that map into a newly kept file.
 */
import { zip } from '../documents/zip.ts'
import { contentOfFile, keep } from '../files.ts'
import type { Firm } from '../firm.ts'
import type { FileRecord } from '../records/files.ts'
import { fileOf, freePath, type OpenedEntry } from './library.ts'

/** One file that holds the entries, folders with all that is in them. */
export async function archive(firm: Firm, opened: OpenedEntry[]): Promise<FileRecord> {
  const paths = new Set<string>()
  const contents: Record<string, ArrayBuffer> = {}
  async function add({ entry, entries }: OpenedEntry, folder: string) {
    const path = freePath(paths, folder, entry)
    const file = fileOf(firm, entry)
    if (file) contents[path] = await contentOfFile(firm, file).arrayBuffer()
    if (!entry.is_dir) return
    // A key that ends in a slash and has no bytes stands for the folder itself, so an empty folder
    // still gets an entry.
    contents[`${path}/`] = new ArrayBuffer(0)
    for (const child of entries.filter(({ pid }) => pid === entry.id))
      await add({ entry: child, entries }, `${path}/`)
  }
  for (const each of opened) await add(each, '')
  // At least one entry is needed, since the first one names the result: three entries led by 合同
  // give 合同等3项.zip.
  const [{ entry }] = opened
  const name = opened.length > 1 ? `${entry.filename}等${opened.length}项` : entry.filename
  return keep(firm, new Blob([zip(contents)]), `${name}.zip`)
}
