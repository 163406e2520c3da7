/** The text without any white space, as numbers are sent. */
export const trimAll = (text: string) => text.replace(/\s/g, '')

/** Sets a blank before the characters at these places, as far as the text reaches. */
const grouped =
  (...places: number[]) =>
  (text: string) =>
    [...trimAll(text)].map((letter, index) => (places.includes(index) ? ` ${letter}` : letter)).join('')

export const formatIdNumber = grouped(3, 6, 10, 14)
export const formatPhoneNumber = grouped(3, 7)
export const formatCreditCode = grouped(4, 8, 12)
