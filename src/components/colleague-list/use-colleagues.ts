import { $api } from '@/api'
import { useNameGroups } from '@/utils/mixins/use-name-groups'

export interface Colleague {
  id: number
  name: string
  avatar?: string
}

/** The law firm's colleagues, loaded once. */
export function useColleagues() {
  const colleagues = useNameGroups(() => $api.common.getAdminList<Colleague[] | null>())
  void colleagues.load()
  return colleagues
}
