export interface Piece {
  text: string
  colour?: string
}

const red = 'var(--red)'
const plainColour = /^(#[\da-f]{3,8}|[a-z]+|rgba?\([\d\s.,%/]+\))$/i

/** The colour that an opening mark asks for, where it begins with one. */
function colourOf(attributes: string) {
  const [, , wanted = ''] = /^\s+style\s*=\s*(["'])\s*color\s*:\s*([^"';]*)/i.exec(attributes) ?? []
  const colour = wanted.trim()
  return plainColour.test(colour) && colour.toLowerCase() !== 'red' ? colour : red
}

/** Reads the server's marks around words that were found. All else in the text is no markup. */
export function emphasised(text?: string | null): Piece[] {
  const pieces: Piece[] = []
  const colours: string[] = []
  let end = 0
  const add = (piece: string) => piece && pieces.push({ text: piece, colour: colours.at(-1) })
  for (const { 0: mark, 1: closing, 2: attributes = '', index } of (text ?? '').matchAll(
    /<(\/?)em(\s[^>]*)?>/gi,
  )) {
    add(text!.slice(end, index))
    end = index + mark.length
    if (closing) colours.pop()
    else colours.push(colourOf(attributes))
  }
  add((text ?? '').slice(end))
  return pieces
}

/** Takes a text literally within a pattern. */
export const literally = (text: string) => text.replace(/[\\^$.*+?()[\]{}|]/g, String.raw`\$&`)

/** Colours each occurrence of the words; where several begin at one place, the first of them counts. */
export function withWords(text: string, words: string[]): Piece[] {
  if (!words.length) return [{ text }]
  const pattern = new RegExp(`(${words.map(literally).join('|')})`, 'gi')
  return text.split(pattern).map((piece, index) => ({ text: piece, colour: index % 2 ? red : undefined }))
}
