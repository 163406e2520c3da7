/*
 * Turns the basic part of a lawyer's card into labelled contact rows and a single line of duties.
 */
import type { LawyerCardRecord } from '@/api/card-record'

/** How to reach somebody, as far as the card tells. */
export function contactRows({ phone, email, lawfirm_information }: LawyerCardRecord['basic']) {
  const rows = {
    手机: phone,
    邮箱: email,
    单位: lawfirm_information?.lawfirm_name,
    地址: lawfirm_information?.address,
    电话: lawfirm_information?.phone,
  }
  // Rows keep the order above, and flatMap drops each one whose text is empty or missing.
  return Object.entries(rows).flatMap(([label, text]) => (text ? { label, text } : []))
}

export const dutyNames = ({ duty }: LawyerCardRecord['basic']) => duty.map(({ name }) => name).join('·')
