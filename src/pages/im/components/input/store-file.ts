import { uploadEntry, type FileRecord } from '@/api/upload'
import { fileAt, releaseFile } from '@/platform/files'

/** Brings a local file to the server, after which nothing needs it here. */
export async function storeFile(url: string): Promise<FileRecord> {
  const { file, failure, reason } = await uploadEntry({ url, filename: fileAt(url)!.name }, () => {}).outcome
  releaseFile(url)
  if (!file) throw new Error(reason || failure)
  return file
}
