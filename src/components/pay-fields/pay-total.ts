import type { Pay } from '@/api/personnel-record'
import { sum } from '@/utils/money'

/** What all parts come to, as far as they can be read. */
export function payTotal({ basic_salary, achieve_salary, post_salary, other_salary }: Pay): string {
  const parts = [basic_salary, achieve_salary, post_salary, other_salary].map((part) =>
    Number.parseFloat(String(part)),
  )
  if (parts.some(Number.isNaN)) return '输入正确的金额后自动计算'
  return `${sum(parts)}元/月`
}
