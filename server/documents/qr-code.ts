import { encode } from 'uqr'
import { png } from './png.ts'

/** In px, of one of its squares. */
const scale = 8

/** A picture that cameras read as the text. */
export function qrCode(text: string) {
  const { data, size } = encode(text, { border: 2 })
  const side = size * scale
  return png(side, side, (x, y) =>
    data[Math.floor(y / scale)][Math.floor(x / scale)] ? [0, 0, 0] : [255, 255, 255],
  )
}
