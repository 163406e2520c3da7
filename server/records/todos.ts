import type { Code } from '../../src/api/base.ts'
import { ToDoStatus } from '../../src/api/to-do-record.ts'

export interface Todo {
  id: number
  person_id: number
  /** The kind's key, which decides what page opens. */
  type_code: string
  /** A name in the list of types. */
  type_text: string
  content: string
  /** What it is about, such as an approval. */
  relate_id: number
  /** Whether it is overdue shows by its end. */
  status: Code<typeof ToDoStatus>
  create_time: string
  end_time: string
  /** Empty until it is done. */
  finish_time: string
  /** Whether the person has seen it. */
  is_read: boolean
}

declare module '../firm.ts' {
  interface Firm {
    todos: Guarded<Todo>
  }
}
