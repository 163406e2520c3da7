import { useBadgeStore } from '@/store/modules/badge'

/** Asks for what may have changed; nobody waits for the answers. */
export function updateBadgeCount() {
  const badge = useBadgeStore()
  void badge.updateApproveCount()
  void badge.updateWaitOrderCount()
  void badge.updateMsgTotalCount()
}
