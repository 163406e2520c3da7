import dayjs from 'dayjs'

/** The demo lawyer's yesterday. */
export default { id: Number(dayjs().subtract(1, 'day').format('[1001]YYYYMMDD')) }
