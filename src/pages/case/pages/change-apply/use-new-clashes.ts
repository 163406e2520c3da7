import { watch } from 'vue'
import type { ChangeApprovalDetail } from '@/api/case-changes-record'
import { useClashChecks } from '@/components/profit-clash/use-case-clash'

/** Looks for conflicts of interest that have come up since a change was refused; they add a step to its approval. */
export function useNewClashes(refused: ChangeApprovalDetail, found: () => void) {
  const { category_id, category_ids } = refused
  const { client_list = [], mandator_client_list = [], opposite_client_list = [] } = refused
  const { tipList, triggerProfitClashCheck } = useClashChecks(() => ({ category_id, category_ids }))
  watch(tipList, ({ length }) => length && found())
  triggerProfitClashCheck({
    client_ids: client_list.map(({ id }) => id),
    mandator_client_ids: mandator_client_list.map(({ id }) => id),
    opposite_client_ids: opposite_client_list.map(({ id }) => id),
  })
}
