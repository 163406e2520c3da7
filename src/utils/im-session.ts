import { messaging } from '@/platform/messaging'
import { storage } from '@/platform/storage'
import { initImStorage } from './im-helper'
import { getUserInfo } from './userInfo'

export interface ImLoginAnswer {
  im_user_id?: number | string
  im_user_sig: string
  avatar: string
}

/** Signs the user in to the messaging service, with what the server answered to the login. */
export async function loginIM({ im_user_id, im_user_sig, avatar }: ImLoginAnswer) {
  if (!storage.get('token')) throw new Error('用户未登录, 无法进行IM登录')
  if (!im_user_id) throw new Error('登录失败, 缺少IM ID')
  const id = String(im_user_id)
  try {
    await messaging.login(id, im_user_sig)
  } catch (error) {
    throw new Error(`IM登录失败: ${(error as Error).message || JSON.stringify(error)}`, { cause: error })
  }
  initImStorage({ id, sig: im_user_sig, name: getUserInfo()?.name ?? '', avatar })
}

export const logoutIM = async () => messaging.logout()
