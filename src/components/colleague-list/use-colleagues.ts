import { $api } from '@/api'
import { answerOf } from '@/api/request'
import { useNameGroups } from '@/utils/mixins/use-name-groups'

/** The law firm's colleagues, loaded once; the user may be left out. */
export function useColleagues(filters?: { filter_myself: 1 }) {
  const colleagues = useNameGroups(() => answerOf($api.common.getAdminList(filters)))
  void colleagues.load()
  return colleagues
}
