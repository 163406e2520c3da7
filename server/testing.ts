import { once } from 'node:events'
import { createServer } from 'node:http'
import type { AddressInfo, Socket } from 'node:net'
import { config } from '@vue/test-utils'
import { WebSocket } from 'ws'
import { $api } from '@/api'
import { setupRequestInterceptor } from '@/api/interceptor'
import { answerOf } from '@/api/request'
import { storage, userIdKey } from '@/platform/storage'
import { installHelpers } from '@/utils/install'
import { endLogin } from '@/utils/login'
import { setUserInfo } from '@/utils/userInfo'
import { createService, type Service } from './service.ts'
import { takeSockets } from './sockets.ts'

setupRequestInterceptor((token) => endLogin({ token }))
config.global.plugins = [installHelpers]

/** Unit tests run in happy-dom, whose own Request and Response are the global ones. */
declare const happyDOM: {
  settings: { fetch: { interceptor: { beforeAsyncRequest(call: { request: Request }): Promise<Response> } } }
}

/** Lets the app's calls and uploads in a unit test reach a fresh local edition within the same process. */
export function startLocalEdition(): Service {
  const service = createService()
  happyDOM.settings.fetch.interceptor = {
    async beforeAsyncRequest({ request }) {
      const response = await service.app.fetch(request)
      if (response.type === 'error') throw new TypeError('Failed to fetch')
      return response
    },
  }
  return service
}

/** Lets the app's messaging client reach the same local edition, over real sockets; the result cuts them. */
export async function startMessaging({ messaging }: Service) {
  const server = createServer().listen(0)
  await once(server, 'listening')
  takeSockets(server, '/im', messaging.link)
  const lines = new Set<Socket>()
  server.on('connection', (line) => lines.add(line))
  const host = `localhost:${(server.address() as AddressInfo).port}`
  const PhoneSocket = class extends WebSocket {
    constructor(address: string) {
      super(address.replace(location.host, host), { origin: `http://${host}` })
      // Unlike a browser's, this one throws when nobody listens.
      this.on('error', () => {})
    }
  }
  Object.assign(globalThis, { WebSocket: PhoneSocket })
  return () => lines.forEach((line) => line.destroy())
}

/** Signs this phone in; the other accounts behave as in the app. */
export async function signIn(account = '13800000001') {
  const [, response] = await $api.admin.accountLogin({
    account,
    password: 'Firm2027',
  })
  const login = response!.data.data
  storage.set(userIdKey, login.im_user_id)
  storage.set('token', login.token)
  await setUserInfo()
  return login
}

/** A case as an application sends it that changes nothing yet. */
export async function unchangedCase(id: number) {
  const { status, contract, contract_info, ...form } = await answerOf(
    $api.project.getEditInfo({ id, type: 1 }),
  )
  return form
}
