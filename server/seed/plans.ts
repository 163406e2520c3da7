/*
 * Numbers a small table of cost subjects from 1 in the order of its rows, so a row put in between
 * shifts the ids after it.
 */
import type { Seed } from '../firm.ts'

const rows: [category: string, subject: string, desc: string][] = [
  ['市场费用', '讲座场地', '附场地报价'],
  ['市场费用', '资料印制', ''],
  ['人力费用', '外聘讲师', '注明课时'],
  ['办公费用', '设备租赁', '附三家比价'],
]

const seed: Seed = {
  budgetSubjects: () =>
    rows.map(([category_name, subject_name, desc], index) => ({
      id: 1 + index,
      category_name,
      subject_name,
      desc,
    })),
}
export default seed
