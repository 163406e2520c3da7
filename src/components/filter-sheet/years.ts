import dayjs from 'dayjs'

/** The last three, as a period's named choices. */
export const years = () =>
  ['今年', '去年', '前年'].map((name, ago) => {
    const year = dayjs().year() - ago
    return { name, range: [`${year}-01-01`, `${year}-12-31`] }
  })
