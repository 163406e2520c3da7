import type { Calls } from '../area.ts'

/** What nobody may send in a chat. */
const banned = /代开发票|枪手代考|办假证/

export const calls: Calls = {
  '/api/common/check_sensitive_word': ({ content }) => ({ code: banned.test(String(content)) ? 0 : 1 }),
}
