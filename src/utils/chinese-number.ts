const digits = '零一二三四五六七八九'
const units = ['', '十', '百', '千']

/** A number up to 9999, such as 十二 or 二百零一. */
export function chineseNumber(value: number): string {
  const text = [...String(value)]
    .map(
      (digit, index, { length }) => digits[Number(digit)] + (digit === '0' ? '' : units[length - 1 - index]),
    )
    .join('')
  return text
    .replace(/零+/g, '零')
    .replace(/(?<=.)零$/, '')
    .replace(/^一十/, '十')
}
