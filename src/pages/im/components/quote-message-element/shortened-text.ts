import type { TextPiece } from '@/utils/emoji'

/** Letters that fit under a message. */
const most = 46
const emojiLength = 3
const more: TextPiece = { name: 'span', text: '......' }

/** The first letters, without half of a character that takes two. */
const firstOf = (text: string, count: number) => text.slice(0, count).replace(/[\uD800-\uDBFF]$/, '')

export function shortenedText(pieces: TextPiece[]): TextPiece[] {
  const kept: TextPiece[] = []
  let room = most
  for (const piece of pieces) {
    const isEmoji = piece.name === 'img'
    const { length } = isEmoji ? piece.code : piece.text
    if (length > room)
      return [...kept, ...(isEmoji ? [] : [{ ...piece, text: firstOf(piece.text, room) }]), more]
    kept.push(piece)
    room -= isEmoji ? emojiLength : length
  }
  return room > 0 ? kept : [...kept, more]
}
