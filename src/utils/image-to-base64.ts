import { pictureInfo } from '@/platform/pictures'

/** A picture's size together with its content as a data address; rejects for what is no picture. */
export async function ImageToBase64(path: string) {
  const info = await pictureInfo(path)
  const content = await (await fetch(path)).blob()
  return { ...info, base64: await dataAddress(content) }
}

const dataAddress = (content: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(reader.result as string)
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(content)
  })
