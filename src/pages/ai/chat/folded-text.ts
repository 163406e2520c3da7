const longest = 90

/** Lines of some 12 Chinese characters; letters take half the room. */
function linesOf(text: string) {
  const weight = [...text].reduce((sum, character) => sum + (/[\u4e00-\u9fa5]/.test(character) ? 2 : 1), 0)
  return text && Math.max(Math.ceil(weight / 25), text.split('\n').length)
}

/** What is left of a text that is too long to be shown at once; nothing where it fits. */
export function foldedText(text: string): string | undefined {
  if (Number(linesOf(text)) <= 4) return undefined
  return text.length > longest ? `${text.slice(0, longest - 3)}...` : text
}
