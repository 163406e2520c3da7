import { defineStore } from 'pinia'
import { $api } from '@/api'
import type { CustomerGroups } from '@/api/dialog'
import { setAppBadge } from '@/platform/badge'

/** Whatever the server sent as a count. */
const countOf = (value: unknown) => Number(value) || 0

/**
 * Missing rows and counts add 0: a row with '4', an undefined one and an empty one give 4.
 */
const unreadIn = (rows: ({ unread_count: number } | null | undefined)[]) =>
  rows.reduce((sum, row) => sum + countOf(row?.unread_count), 0)

/**
 * The number of the latest message count; it lies outside the state, so a reset of the store does
 * not set it back.
 */
let newestCount = 0

export const useBadgeStore = defineStore('badge', {
  state: () => ({
    waitTodoCount: 0,
    waitOrderCount: 0,
    /** What clients wrote, and the rest of the lawyer's conversations. */
    clientMsgCount: 0,
    ownMsgCount: 0,
    msgTotalCount: 0,
    waitApproveCount: 0,
    kfWorkOrderCount: 0,
    badgeTotalCount: 0,
  }),
  actions: {
    updateAppBadgeCount() {
      const { waitTodoCount, waitOrderCount, msgTotalCount, kfWorkOrderCount } = this
      this.badgeTotalCount = [waitTodoCount, waitOrderCount, msgTotalCount, kfWorkOrderCount]
        .map(countOf)
        .reduce((sum, count) => sum + count, 0)
      console.log('app角标数量', this.badgeTotalCount)
      setAppBadge(this.badgeTotalCount)
    },
    // Leaves the total and the badge as they are until the next updateAppBadgeCount.
    updateKfWorkOrderCount(count?: number) {
      this.kfWorkOrderCount = count || 0
    },
    async updateWaitTodoCount() {
      const [error, response] = await $api.remind.countAdminUnread()
      if (error) return
      if (response.data.code === 1) this.waitTodoCount = countOf(response.result?.wait_todo)
      this.updateAppBadgeCount()
    },
    async updateWaitOrderCount() {
      const [error, response] = await $api.consult.waitTotal()
      if (error) return
      if (response.data.code === 1) this.waitOrderCount = countOf(response.result?.wait_total)
      this.updateAppBadgeCount()
    },
    /** An answer that a later question has overtaken would bring back what has been read since. */
    async updateMsgTotalCount() {
      const own = ++newestCount
      const [[groupsError, groups], [listError, list]] = await Promise.all([
        $api.dialog.customer_list(),
        $api.dialog.get_dialog_list({ page: 1, page_size: 100, filter_customer: 'lawyer' }),
      ])
      // If a second call starts before the first is answered, the first holds 1 while newestCount
      // is 2, so its answer is dropped whichever arrives first. One failed request also drops the
      // other's answer.
      if (groupsError || listError || own !== newestCount) return
      // A refusal says nothing about what is unread.
      if (groups.data.code === 1) {
        const { consult, service, online }: Partial<CustomerGroups> = groups.result ?? {}
        this.clientMsgCount = unreadIn([consult, service, online])
      }
      // Each half moves only with its own accepted answer; the sum takes the earlier value of the
      // other.
      if (list.data.code === 1) this.ownMsgCount = unreadIn(list.result?.rows ?? [])
      this.msgTotalCount = this.clientMsgCount + this.ownMsgCount
      this.updateAppBadgeCount()
    },
    async updateApproveCount() {
      const [, response] = await $api.approve.waitDealNum()
      if (response?.data.code === 1) this.waitApproveCount = countOf(response.result?.wait_deal)
    },
    resetUserData() {
      this.$reset()
    },
  },
})
