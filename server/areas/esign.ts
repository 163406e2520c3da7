import { host } from '../answer.ts'
import type { Calls } from '../area.ts'

export const calls: Calls = {
  '/api/esign/electronic_detail': ({ id }) => ({ url: `${host}/h5/esign/${Number(id)}` }),
}
