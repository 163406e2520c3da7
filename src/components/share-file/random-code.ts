/** Without those that look alike. */
const characters = 'abcdefghjkmnpqrstuvwxyz23456789'

/** Four letters or digits, which open a shared file. */
export const randomCode = () =>
  Array.from(crypto.getRandomValues(new Uint8Array(4)), (byte) => characters[byte % characters.length]).join(
    '',
  )
