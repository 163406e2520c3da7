/*
 * Lists the buttons behind a swiped conversation row, with index 0 for one that is not pinned and
 * 1 for one that is.
 */
import type { SwipeButton } from '../kx-swipe-action-item/kx-swipe-action-item.vue'

/**
 * Both texts share one action name.
 */
const pin = (text: string): SwipeButton => ({
  actionName: 'topping',
  text,
  icon: 'icon-ri-zhiding-line',
  backgroundColor: 'var(--blue)',
})

const others: SwipeButton[] = [
  { actionName: 'hidden', text: '不显示', icon: 'icon-ri-eye-off-line', backgroundColor: 'var(--orange)' },
  { actionName: 'delete', text: '删除', icon: 'icon-ri-delete-bin-4-line', backgroundColor: 'var(--red)' },
]

/** By whether the conversation is pinned. */
export const swipeButtons = [
  [pin('置顶'), ...others],
  [pin('取消置顶'), ...others],
]
