const picked = new Map<string, File>()

/** A file's address as text: queues and parameters are copied as JSON, which a File does not survive. */
export function fileAddress(file: File): string {
  const address = URL.createObjectURL(file)
  picked.set(address, file)
  return address
}

export function fileAt(address: string): File | undefined {
  return picked.get(address)
}

export function releaseFile(address: string) {
  URL.revokeObjectURL(address)
  picked.delete(address)
}

/** Lets go of everything that was picked, fetched or shown. */
export const releaseFiles = () => picked.forEach((_, address) => releaseFile(address))

/** A file's name as others gave it, without what could lead to another folder or disguise how it ends. */
export const safeFileName = (name = '') =>
  name.replace(/[\p{Cc}\p{Cs}\p{Bidi_Control}]/gu, '').replace(/[\\/]/g, '_')

/** Lets the browser save a file, which it still reads for a moment. */
export function saveFile(file: File) {
  const link = document.createElement('a')
  // Browsers inside other apps may open it instead; mere data runs no scripts.
  link.href = URL.createObjectURL(new Blob([file], { type: 'application/octet-stream' }))
  link.download = file.name
  link.click()
  setTimeout(URL.revokeObjectURL, 60_000, link.href)
}

interface Picking {
  accept?: string
  multiple?: boolean
  /** Goes straight to the camera. */
  capture?: boolean
}

/** Opens the phone's document picker; gives nothing when the user leaves it without a choice. */
export async function pickFile(accept = ''): Promise<File | undefined> {
  const [file] = await pickFiles({ accept })
  return file
}

export function pickFiles({ accept = '', multiple = false, capture }: Picking): Promise<File[]> {
  const input = document.createElement('input')
  input.type = 'file'
  input.accept = accept
  input.multiple = multiple
  if (capture) input.setAttribute('capture', 'environment')
  input.hidden = true
  // Safari reports a choice only from an input that is part of the page.
  document.body.append(input)
  return new Promise((resolve) => {
    const answer = () => {
      resolve([...(input.files ?? [])])
      input.remove()
    }
    input.onchange = answer
    input.oncancel = answer
    input.click()
  })
}
