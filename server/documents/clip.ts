import { readFileSync } from 'node:fs'
import { join } from 'node:path'

/** A short film. */
export const clip = () => new Blob([readFileSync(join(import.meta.dirname, 'clip.mp4'))])
