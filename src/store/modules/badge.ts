import { defineStore } from 'pinia'
import { $api } from '@/api'
import { setAppBadge } from '@/platform/badge'

interface CustomerGroups {
  consult: { unread_count: number }
  service: { unread_count: number }
  online?: { unread_count: number }
}

export const useBadgeStore = defineStore('badge', {
  state: () => ({
    waitTodoCount: 0,
    waitOrderCount: 0,
    msgTotalCount: 0,
    waitApproveCount: 0,
    kfWorkOrderCount: 0,
    badgeTotalCount: 0,
  }),
  actions: {
    updateAppBadgeCount() {
      const { waitTodoCount, waitOrderCount, msgTotalCount, kfWorkOrderCount } = this
      this.badgeTotalCount = [waitTodoCount, waitOrderCount, msgTotalCount, kfWorkOrderCount]
        .map(Number)
        .reduce((sum, count) => sum + count, 0)
      console.log('app角标数量', this.badgeTotalCount)
      setAppBadge(this.badgeTotalCount)
    },
    updateKfWorkOrderCount(count?: number) {
      this.kfWorkOrderCount = count || 0
    },
    async updateWaitTodoCount() {
      const [error, response] = await $api.remind.countAdminUnread<{ wait_todo: number }>()
      if (error) return
      if (response.data.code === 1) this.waitTodoCount = response.result.wait_todo
      this.updateAppBadgeCount()
    },
    async updateWaitOrderCount() {
      const [error, response] = await $api.consult.waitTotal<{ wait_total: number }>()
      if (error) return
      if (response.data.code === 1) this.waitOrderCount = response.result.wait_total
      this.updateAppBadgeCount()
    },
    async updateMsgTotalCount() {
      const [groupsError, groups] = await $api.dialog.customer_list<CustomerGroups>()
      if (groupsError) return
      const [listError, list] = await $api.dialog.get_dialog_list<{ rows?: { unread_count: number }[] }>({
        page: 1,
        page_size: 100,
        filter_customer: 'lawyer',
      })
      if (listError) return
      const { consult, service, online } =
        groups.data.code === 1 ? groups.result : ({} as Partial<CustomerGroups>)
      const rows = (list.data.code === 1 && list.result.rows) || []
      this.msgTotalCount = [consult, service, online, ...rows].reduce(
        (sum, each) => sum + (each?.unread_count ?? 0),
        0,
      )
      this.updateAppBadgeCount()
    },
    async updateApproveCount() {
      const [, response] = await $api.approve.waitDealNum<{ wait_deal: number }>()
      if (response?.data.code === 1) this.waitApproveCount = response.result.wait_deal
    },
    resetUserData() {
      this.$reset()
    },
  },
})
