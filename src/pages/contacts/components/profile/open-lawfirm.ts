/*
 * Opens a branch of a law firm as a place, with its fields renamed to what openPlace takes.
 */
import type { LawfirmBranch } from '@/api/profile-record'
import { openPlace } from '@/utils/open-place'

export const openLawfirm = ({ lawfirm_name, address, lng, lat }: LawfirmBranch) =>
  openPlace({ name: lawfirm_name, address, longitude: lng, latitude: lat })
