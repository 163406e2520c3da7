import { $api } from '@/api'
import type { UserInfo } from '@/api/user'
import { storage } from '@/platform/storage'

const key = 'userInfo'

export const getUserInfo = () => storage.get<UserInfo>(key)

export const setUserInfoStorage = (record: object) => storage.set(key, record)

/** The stored record, which a bad line may have withheld so far. */
export const ensureUserInfo = async () => getUserInfo() ?? (await setUserInfo())

/** Fetches and stores the signed-in user's record; without a good answer the stored one stays. */
export async function setUserInfo(): Promise<UserInfo | undefined> {
  const [[, account], [failure, profile]] = await Promise.all([
    $api.admin.getUserInfo(),
    $api.user.getUserMine(),
  ])
  if (account?.data.code !== 1 || failure?.loginEnded) return getUserInfo()
  const record = { ...account.result, ...(profile?.data.code === 1 ? profile.result : {}) }
  setUserInfoStorage(record)
  return record
}
