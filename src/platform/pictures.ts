import { fileAddress, fileAt, pickFiles, releaseFile } from './files'

interface PictureInfo {
  path: string
  width: number
  height: number
}

/**
 * Lets the user choose pictures or take one, and gives their local addresses; none when the user leaves. A browser
 * knows no limit but one, so there may be more than the most.
 */
export async function choosePictures(source: 'album' | 'camera', most = Infinity): Promise<string[]> {
  const isCamera = source === 'camera'
  const files = await pickFiles({ accept: 'image/*', multiple: !isCamera && most > 1, capture: isCamera })
  return files.map(fileAddress)
}

/** Reads a picture for drawing, upright however the camera was held; rejects for what is no picture. */
export async function readPicture(path: string): Promise<HTMLImageElement> {
  const picture = new Image()
  // A canvas that a picture of another host was drawn on gives nothing back without the host's leave.
  picture.crossOrigin = 'anonymous'
  picture.src = path
  await picture.decode()
  return picture
}

export const unreadablePicture = '该图片无法读取，请换一张'

/** Whether this phone can show them, which not every camera's photos are made for; one after the other, as they are large. */
export async function arePictures(paths: string[]): Promise<boolean> {
  try {
    for (const path of paths) await readPicture(path)
    return true
  } catch {
    return false
  }
}

export async function pictureInfo(path: string): Promise<PictureInfo> {
  const { naturalWidth: width, naturalHeight: height } = await readPicture(path)
  return { path, width, height }
}

/** The shorter side of a sent photo, in px: a photographed page stays legible, and so does a long screenshot. */
const photoSize = 1536

/** Puts a copy that is quick to send in place of a large photo; other pictures stay as they are. */
export async function shrinkPhoto(path: string): Promise<string> {
  if (fileAt(path)?.type !== 'image/jpeg') return path
  const photo = await readPicture(path)
  const scale = photoSize / Math.min(photo.naturalWidth, photo.naturalHeight)
  if (scale >= 1) return path
  const copy = await shrinkPicture(photo, scale, 'jpg')
  releaseFile(path)
  return copy
}

/** Draws a smaller copy. */
export function shrinkPicture(picture: HTMLImageElement, scale: number, fileType: string): Promise<string> {
  const width = Math.round(picture.naturalWidth * scale)
  const height = Math.round(picture.naturalHeight * scale)
  return drawPicture({ width, height }, fileType, (context) =>
    context.drawImage(picture, 0, 0, width, height),
  )
}

/** Draws a picture file of exactly this size and type, such as "png" or "jpg", and gives its local address. */
export async function drawPicture(
  { width, height }: { width: number; height: number },
  fileType: string,
  draw: (context: CanvasRenderingContext2D) => void,
): Promise<string> {
  const canvas = document.createElement('canvas')
  canvas.width = width
  canvas.height = height
  const context = canvas.getContext('2d')!
  context.imageSmoothingQuality = 'high'
  draw(context)
  const type = `image/${fileType === 'jpg' ? 'jpeg' : fileType}`
  const content = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, type))
  // A browser writes a PNG in place of a type that it lacks.
  if (content?.type !== type) throw new Error(`Cannot write ${type}`)
  return fileAddress(new File([content], `${Date.now()}.${fileType}`, { type }))
}
