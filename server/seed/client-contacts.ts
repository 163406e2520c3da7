/*
 * Gives each client of the firm one main contact. The firm's clients must exist first, and
 * opposing parties are filtered out.
 */
import type { Seed } from '../firm.ts'
import { cityOf } from './clients.ts'

const names =
  '钱若芸 孟知远 段怀山 柳听澜 裘明川 冉星野 尹书白 阮清和 邹景明 骆以安 祁望秋 章晚晴 毛启航 戚云帆 苗向晚 费子衿 庞予墨 温如初 葛南星 岳青禾 樊砚之 霍思远 喻知行 邬若水 汤逸群 葛亦凡 纪舒言'.split(
    ' ',
  )

/** Organisations name somebody; people speak for themselves. */
const seed: Seed = {
  // The index counts after the filter, so ids run on from 4001 without gaps. Names start over when
  // the list is used up.
  clientContacts: (firm) =>
    firm.clients
      .filter(({ client_type }) => client_type === 1)
      .map(({ id, name, type }, index) => ({
        id: 4001 + index,
        client_id: id,
        name: type === 2 ? names[index % names.length] : name,
        mobile: `1390000${id}`,
        email: `contact${id}@example.com`,
        address: `${cityOf(firm, name)}文澜路${(index + 1) * 8}号`,
        is_main: 1,
      })),
}
export default seed
