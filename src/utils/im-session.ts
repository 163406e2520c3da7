import type { ImLoginAnswer } from '@/api/admin'
import { expiredCodes, messaging, type ServiceError } from '@/platform/messaging'
import { storage } from '@/platform/storage'
import { clearImStorage, initImStorage } from './im-helper'
import { getUserInfo } from './userInfo'

/** Signs the user in to the messaging service, with what the server answered to the login. */
export async function loginIM({ im_user_id, im_user_sig, avatar }: ImLoginAnswer) {
  if (!storage.get('token')) throw new Error('用户未登录, 无法进行IM登录')
  if (!im_user_id) throw new Error('登录失败, 缺少IM ID')
  const id = String(im_user_id)
  // Stored first: where only the line fails, the client signs in with it later.
  initImStorage({ id, sig: im_user_sig, name: getUserInfo()?.name ?? '', avatar })
  try {
    await messaging.login(id, im_user_sig)
  } catch (error) {
    const { code, message } = error as ServiceError
    if (expiredCodes.includes(code)) clearImStorage()
    throw new Error(`IM登录失败: ${message || JSON.stringify(error)}`, { cause: error })
  }
}

export const logoutIM = async () => messaging.logout()
