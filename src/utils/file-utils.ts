import { $api } from '@/api'
import { uploadAnswer } from '@/api/upload'
import { filesInFolder } from '@/platform/downloads'
import { fileAddress, fileAt } from '@/platform/files'
import type { TransferProgress, UploadResult } from '@/platform/transfer'
import { endingOf } from './plain'

/** A file on this device, as choosers and folder listings hand it over. */
export interface LocalFileRecord {
  type: 'file'
  filename: string
  filesize: number
  /** In milliseconds; choosers leave it empty. */
  modificationTime: number | ''
  url: string
  imagetype: string
}

export const localFileRecord = ({ name, size }: File, url: string): LocalFileRecord => ({
  type: 'file',
  filename: name,
  filesize: size,
  modificationTime: '',
  url,
  imagetype: endingOf(name),
})

/** A file as folder listings show it. */
export const listedFile = (file: File, url = fileAddress(file)): LocalFileRecord => ({
  ...localFileRecord(file, url),
  modificationTime: file.lastModified,
})

const speedUnits = ['b/s', 'k/s', 'M/s']

/** Measures one transfer. */
export function fileSpeedCounter() {
  let lastTime = Date.now()
  let lastSize = 0

  /** The speed since the last report, such as "1.5k/s"; nothing when no time has passed. */
  function progressHandle({ bytes }: Pick<TransferProgress, 'bytes'>): string | undefined {
    const now = Date.now()
    const seconds = (now - lastTime) / 1000
    let speed = (bytes - lastSize) / seconds
    lastTime = now
    lastSize = bytes
    if (!seconds) return undefined
    let unit = 0
    for (; speed > 1024 && unit < speedUnits.length - 1; unit++) speed /= 1024
    return speed.toFixed(1) + speedUnits[unit]
  }

  return { progressHandle }
}

/** Every file of one of the phone's folders, such as "file:///storage/emulated/0/Download/". */
export async function getDirectryFullFile(folder: string): Promise<LocalFileRecord[]> {
  const addresses = await filesInFolder(folder)
  return addresses.flatMap((address) => {
    const file = fileAt(address)
    return file ? listedFile(file, address) : []
  })
}

export async function getFileInfo(address: string): Promise<File> {
  const file = fileAt(address)
  if (!file) throw new Error(`No such file: ${address}`)
  return file
}

/** Uploads one local file; anything but success rejects, a refusal with the server's answer. */
export async function uploadFile(filePath: string) {
  const response = await new Promise<UploadResult>((success, fail) =>
    $api.common.upload({ filePath, success, fail }),
  )
  const data = uploadAnswer(response.data)
  if (data.code !== 1) throw data
  return { ...response, data }
}
