/*
 * Loads the customer groups and the work order summary together as one value, and passes the work
 * order count on to the badge store. The count of unread problems is fetched apart and has a ref
 * of its own.
 */
import { shallowRef } from 'vue'
import { $api } from '@/api'
import type { WorkOrderSummary } from '@/api/kf-work-order'
import { answerOf } from '@/api/request'
import { useBadgeStore } from '@/store/modules/badge'
import { useLoaded } from '@/utils/mixins/use-loaded'

/** What the fixed rows of the messages tab tell. All of it comes at once, so that no row moves the others. */
export function useServices() {
  const badge = useBadgeStore()
  let workOrders: WorkOrderSummary | undefined

  async function countWorkOrders() {
    const [, response] = await $api.kfWorkOrder.getToMeCount()
    // Returns instead of throwing, so a refused count does not fail the whole load and the earlier
    // summary stays.
    if (response?.data.code !== 1) return
    workOrders = response.result
    badge.updateKfWorkOrderCount(workOrders?.count)
    badge.updateAppBadgeCount()
  }

  const { loaded, failure, load } = useLoaded(async () => {
    const [groups] = await Promise.all([answerOf($api.dialog.customer_list()), countWorkOrders()])
    return { ...groups, workOrders }
  })

  const problemWaitReadCount = shallowRef(0)
  async function countProblems() {
    const [, response] = await $api.user.problemWaitRead()
    // A missing total counts as 0, while a refused answer leaves the last count standing.
    if (response?.data.code === 1) problemWaitReadCount.value = Number(response.result?.total) || 0
  }

  return { services: loaded, failure, load, problemWaitReadCount, countProblems }
}
