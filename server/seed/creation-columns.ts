/*
 * Supplies the columns and tags that creations are filed under; creations look them up by name.
 */
import { ago } from '../day-time.ts'
import type { Seed } from '../firm.ts'

const columns: Record<string, string> = {
  民商事: '合同纠纷 婚姻家事 民间借贷 侵权责任',
  公司与商业: '公司治理 股权投资 知识产权 劳动用工',
  刑事与行政: '刑事辩护 行政诉讼',
  建设工程: '工程价款 招标投标',
  律师说: '办案手记 普法短片',
}

const tags = '证据 诉讼时效 违约金 优先受偿权 股东权利 新规解读 案例 合同审查 劳动仲裁 执行'

const seed: Seed = {
  creationColumns: () =>
    Object.entries(columns).map(([name, finer], index) => {
      // Children count on from their column's id: the second column is 20 and its first child 21.
      // A tenth child would collide with the next column.
      const id = (index + 1) * 10
      return {
        id,
        name,
        children: finer.split(' ').map((each, place) => ({ id: id + place + 1, name: each })),
      }
    }),
  creationTags: () =>
    tags.split(' ').map((name, index) => ({
      id: index + 1,
      name,
      update_time: ago(index * 7, 'day').unix(),
    })),
}
export default seed
