/*
 * Checks the texted code and finds the account for a mobile number, refusing when either does not
 * match.
 */
import { refuse } from './answer.ts'
import type { Body } from './area.ts'
import type { Firm } from './firm.ts'

/** The text message is always the same. */
export function checkCode({ captcha }: Body) {
  if (captcha !== '1234') refuse('验证码错误')
}

export const accountOf = ({ accounts }: Firm, mobile: unknown) =>
  accounts.find((account) => account.mobile === mobile) ?? refuse('该手机号尚未注册')
