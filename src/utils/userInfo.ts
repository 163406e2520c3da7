import { $api } from '@/api'
import { storage } from '@/platform/storage'

export interface UserInfo {
  id: number
  lawfirm_id: number
  name: string
  avatar: string
  mobile: string
  is_lawyer: number
  auth_type: string
  [field: string]: unknown
}

const key = 'userInfo'

export const getUserInfo = () => storage.get<UserInfo>(key)

export const setUserInfoStorage = (record: object) => storage.set(key, record)

export const removeUserInfo = () => storage.remove(key)

/** Fetches and stores the signed-in user's record; without a good answer the stored one stays. */
export async function setUserInfo(): Promise<UserInfo | undefined> {
  const [[, account], [failure, profile]] = await Promise.all([
    $api.admin.getUserInfo<UserInfo>(),
    $api.user.getUserMine<UserInfo>(),
  ])
  if (account?.data.code !== 1 || failure?.loginEnded) return getUserInfo()
  const record = { ...account.result, ...(profile?.data.code === 1 ? profile.result : {}) }
  setUserInfoStorage(record)
  return record
}
