/*
 * Looks up the account only when a password is to be found again; the check goes to checkCode.
 */
import type { Calls, OpenCalls } from '../area.ts'
import { accountOf, checkCode } from '../rules/credentials.ts'

export const open: OpenCalls = {
  '/api/sms/send'({ mobile, event }, { firm }) {
    if (event === 'find_password') accountOf(firm, mobile)
  },
}

export const calls: Calls = { '/api/sms/check': ({ captcha }) => checkCode(captcha) }
