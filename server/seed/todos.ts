import dayjs from 'dayjs'
import type { Firm, Seed } from '../firm.ts'

export interface Todo {
  id: number
  person_id: number
  /** The kind's key, which decides what page opens. */
  type_code: string
  type_text: string
  content: string
  /** What it is about, such as an approval. */
  relate_id: number
  create_time: string
  end_time: string
  /** Whether the person has seen it. */
  is_read: boolean
}

declare module '../firm.ts' {
  interface Firm {
    todos: Todo[]
  }
}

const time = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD HH:mm')

/** Everybody who must decide on an approval has it to do. */
const fromApprovals = ({ approvals }: Firm) =>
  approvals.flatMap(({ id, todo_type, type_text, title, create_time, received }) =>
    received.map((person_id) => ({
      person_id,
      type_code: todo_type,
      type_text: '审批',
      content: `${type_text}：${title}`,
      relate_id: id,
      create_time,
      end_time: time(2),
    })),
  )

const others = ({ cases }: Firm) => [
  {
    person_id: 1001,
    type_code: 'todo_contract_apply',
    type_text: '续约',
    content: '金华婺陌电动工具有限公司常年法律顾问合同即将到期，请确认是否续约',
    relate_id: cases.find(({ name }) => name === '金华婺陌电动工具有限公司常年法律顾问')!.id,
    create_time: time(-1),
    end_time: time(12),
  },
  {
    person_id: 1001,
    type_code: 'todo_inspecte_notice',
    type_text: '年检',
    content: '请提交律师年度考核材料',
    relate_id: 0,
    create_time: time(-3),
    end_time: time(9),
  },
]

const seed: Seed = {
  todos: (firm) =>
    [...fromApprovals(firm), ...others(firm)].map((todo, index) => ({
      ...todo,
      id: 8101 + index,
      is_read: true,
    })),
}
export default seed
