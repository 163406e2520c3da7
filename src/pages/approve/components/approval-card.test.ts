/*
 * Mounts the approval card for various lists and states and compares the text of its badge, or the
 * lack of one.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import type { ApprovalRecord } from '@/api/approval-record'
import ApprovalCard from './approval-card.vue'
import type { ApprovalListKey } from './approval-lists'

/**
 * The status text says 已退回 throughout, so a waiting approval that showed it would be caught.
 */
const approval: ApprovalRecord = {
  id: 1,
  approve_type: 'normal_approve_borrow',
  type_text: '借支申请',
  title: '备用金',
  initiator: { name: '宋知夏', gender: 2 },
  create_time: '2027-01-01 09:00',
  status: 1,
  status_text: '已退回',
  received: [],
}

// Two names are written out in full and a third turns into dots. Status 7 has no theme and
// therefore no badge.
test.each<[ApprovalListKey, ApprovalRecord['status'], string[], string | undefined]>([
  ['fromMe', 1, [], '待审批'],
  ['fromMe', 1, ['陆明谦', '沈亦舟'], '待陆明谦、沈亦舟审批'],
  ['fromMe', 1, ['陆明谦', '沈亦舟', '贺云庭'], '待陆明谦、沈亦舟...审批'],
  ['fromMe', -1, [], '已退回'],
  ['fromMe', 7, [], undefined],
  ['atMe', 1, ['陆明谦'], undefined],
  ['toMe', -1, [], undefined],
])('in %s, status %i with %j deciding is marked %j', (kind, status, received, mark) => {
  const card = mount(ApprovalCard, { props: { kind, approval: { ...approval, status, received } } })
  // A missing badge is read as undefined, so both outcomes fit one comparison.
  expect(card.find('.kx-badge').exists() ? card.find('.kx-badge').text() : undefined).toBe(mark)
})
