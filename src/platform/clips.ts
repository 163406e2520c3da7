import { fileAddress, pickFiles } from './files'

interface ClipInfo {
  /** Seconds. */
  duration: number
  width: number
  height: number
  /** The first frame as a small JPEG in a data address. */
  cover: string
}

/** Opens the phone's camera for a clip, and gives its local address. */
export async function recordClip(): Promise<string | undefined> {
  const [file] = await pickFiles({ accept: 'video/*', capture: true })
  return file && fileAddress(file)
}

const patience = 10_000
/** The longer side of a cover, in px. */
const coverSize = 272

/** Reads a clip as the phone itself plays it; rejects where it can't. */
export async function readClip(path: string): Promise<ClipInfo> {
  const video = document.createElement('video')
  // Phones show no frame of a video that would make a sound or fill the screen unasked.
  Object.assign(video, { muted: true, playsInline: true, src: path })
  await Promise.race([
    video.play(),
    new Promise((_, reject) => setTimeout(reject, patience, new Error(`No frame in ${path}`))),
  ])
  video.pause()
  const { duration, videoWidth: width, videoHeight: height } = video
  const canvas = document.createElement('canvas')
  const scale = coverSize / Math.max(width, height)
  Object.assign(canvas, { width: width * scale, height: height * scale })
  canvas.getContext('2d')!.drawImage(video, 0, 0, canvas.width, canvas.height)
  video.removeAttribute('src')
  return { duration, width, height, cover: canvas.toDataURL('image/jpeg', 0.05) }
}
