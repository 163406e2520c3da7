/*
 * Builds the fixed row of entries at the head of the messages tab, with the two counts passed in
 * put on the first two.
 */
import type { GridEntry } from '@/components/entry-grid/grid-entries'

/**
 * Takes the image's own name, which can differ from the entry's key: `xiadan` shows `jiedan`.
 */
const icon = (name: string) => `/static/images/information/head-${name}.png`

/** What a lawyer opens all day, with what waits there. */
export const shortcuts = (todos: number, orders: number): GridEntry[] => [
  {
    key: 'daiban',
    label: '待办',
    icon: icon('daiban'),
    url: '/pages/wait-done/wait-done',
    unread_count: todos,
  },
  {
    key: 'xiadan',
    label: '接单',
    icon: icon('jiedan'),
    url: '/pages/order/my-taking-order',
    unread_count: orders,
  },
  { key: 'schedule_index', label: '日程', icon: icon('richeng'), url: '/pages/schedule/index', auth: true },
  { key: 'rizhi', label: '日志', icon: icon('rizhi'), url: '/pages/daily/index' },
]
