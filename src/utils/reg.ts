/** Patterns of common inputs; all but `Emoji` are about the whole text. */
export const Reg = {
  General: /^[\u4E00-\u9FA5A-Za-z0-9`"@~!#$%^&*()_+\-=<>?:{},./;'[\]\\，“”《》？、｜【】]+$/,
  Chinese: /^[\u4E00-\u9FA5]+$/,
  Number: /^[0-9]+$/,
  Letter: /^[A-Za-z]+$/,
  UpperCase: /^[A-Z]+$/,
  Lowercase: /^[a-z]+$/,
  Phone: /^1(?:3\d|4[57]|5[0-35-9]|6[2567]|7[0178]|8\d|9[189])\d{8}$/,
  /** Wider than `hasEmoji`: Chinese quotes and brackets count too. */
  Emoji: /[\u00A9\u00AE\u2000-\u3300\u{1F000}-\u{1FBFF}]/u,
}
