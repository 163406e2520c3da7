import { formatDate, formatFullDay } from '@/utils/filters'

/** Such as "01月01日 18:00 周五截止". */
export const deadline = (time: string) => `${formatDate(time, 'MM月DD日 HH:mm')} ${formatFullDay(time)}截止`
