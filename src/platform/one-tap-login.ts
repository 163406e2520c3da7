import { deviceReport } from './device-link'
import { systemLayer, type AuthorisationStyle } from './system'

/** Asks the operator whether it can vouch for the number in this phone. */
async function preLogin() {
  const { number, token } = (await deviceReport('operator')) ?? {}
  if (!number || !token) throw new Error('预登录失败')
  return { number, token }
}

/** Whether this phone has a number that its operator can vouch for. */
export const hasOneTap = () =>
  preLogin().then(
    () => true,
    () => false,
  )

/** Lets the user agree in the operator's view, which stays until it is closed. Gives what the server needs. */
export async function authorise(style: AuthorisationStyle): Promise<object> {
  const { number, token } = await preLogin()
  return new Promise((resolve, reject) => {
    systemLayer.authorisation = {
      style,
      number,
      agree: () => resolve({ access_token: token }),
      leave() {
        closeAuthorisation()
        reject(new Error('用户关闭了一键登录'))
      },
    }
  })
}

export const closeAuthorisation = () => void (systemLayer.authorisation = undefined)
