import { $api } from '@/api'
import { answerOf } from '@/api/request'
import { useNameGroups } from '@/utils/mixins/use-name-groups'

/** The law firm's colleagues, loaded once. */
export function useColleagues() {
  const colleagues = useNameGroups(() => answerOf($api.common.getAdminList()))
  void colleagues.load()
  return colleagues
}
