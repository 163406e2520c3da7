import { deviceReport } from './device-link'

/** The services on this phone that can vouch for the user. */
export async function oauthProviders(): Promise<string[]> {
  return (await deviceReport('wechat'))?.installed ? ['weixin'] : []
}

/** Lets WeChat ask the user, and gives the code with which the server learns who agreed. */
export async function authoriseWithWechat(): Promise<string> {
  const code = (await deviceReport('wechat'))?.code
  if (!code) throw new Error('用户取消了微信授权')
  return code
}
