import { createHash } from 'node:crypto'
import type { Body } from './area.ts'

const isIndex = (name: string) => /^(0|[1-9]\d*)$/.test(name) && Number(name) < 2 ** 32 - 1

/** Whether the body carries the digest of its own texts and numbers. */
export function isSigned({ sign, ...body }: Body): boolean {
  const names = Object.keys(body).filter((name) => ['string', 'number'].includes(typeof body[name]))
  const ordered = [...names.filter(isIndex), ...names.filter((name) => !isIndex(name)).sort()]
  const text = ordered.map((name) => `${name}=${body[name]}`).join('&')
  const digest = createHash('md5').update(`${text}&s=${process.env.VITE_SIGN_SECRET}`).digest('hex')
  return body.appId === process.env.VITE_SIGN_APP_ID && sign === digest
}
