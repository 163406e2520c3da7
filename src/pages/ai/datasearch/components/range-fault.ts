/** What is wrong with two days that were chosen. */
export function rangeFault([start, end]: string[]): string | undefined {
  if (!start !== !end) return '请选择正确的时间'
  return start > end ? '开始时间不可大于结束时间' : undefined
}
