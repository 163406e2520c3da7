import { md5 } from 'js-md5'
import { config } from '@/config'
import {
  httpRequest,
  type Failure,
  type Handlers,
  type HttpOptions,
  type HttpResponse,
  type RequestTask,
} from '@/platform/http'
import { storage } from '@/platform/storage'
import { $clone } from '@/utils/plain'
import { nextTime, register } from './open-submission'

export interface ServerResponseBody<T = unknown> {
  /** 1 success, 0 a refusal whose `msg` is for the user, 401 the login is over. */
  code: number
  msg: string
  data: T
}

export interface ApiResponse<T = unknown> extends HttpResponse<ServerResponseBody<T>> {
  /** The body's `data`. */
  result: T
}

export type ApiCallResult<T = unknown> =
  [error: null, response: ApiResponse<T>] | [error: Failure, response?: undefined]

export interface ServiceRouting {
  serviceName: 'app' | 'im'
}

export interface ApiRequest extends Handlers<ApiResponse> {
  url: string
  method?: 'GET' | 'POST'
  data?: object
  apiOptions?: ServiceRouting
  /** Replaces the whole address. */
  mockUrl?: string
}

/** What the interceptor sees of a call to the server, which is the only kind that can end the login. */
export interface SignedRequest extends HttpOptions, Pick<ApiRequest, 'apiOptions' | 'mockUrl'> {
  signed: true
}

/** The application that is being sent again. */
let restarted: number | undefined

/** The calls that `send` makes at once name the application that came back, so that it goes out again only once. */
export function sendAgain<T>(approveId: number | undefined, send: () => T): T {
  restarted = approveId
  try {
    return send()
  } finally {
    restarted = undefined
  }
}

/** Sends a signed call with the stored login and gives its handlers the answer. */
export function requestTask(options: ApiRequest): RequestTask {
  const { url, method = 'POST', success, ...rest } = options
  const data = restarted ? { ...options.data, restart_id: restarted } : options.data
  const token = storage.get<string>('token')
  const header: Record<string, string> = { 'device-type': 'app' }
  if (token) header.authorization = token
  const { time, answered } = register(url, data)
  const signed: SignedRequest = {
    ...rest,
    signed: true,
    header,
    url: config.baseURL + url,
    method,
    data: createMd5Params(data, time),
    success(response) {
      // A gateway's error page is no answer.
      if (Object(response.data).code !== undefined) answered?.()
      success?.(response as ApiResponse)
    },
  }
  return httpRequest(signed)
}

export function request<T>(options: ApiRequest): Promise<ApiCallResult<T>> {
  return new Promise((resolve) => {
    requestTask({
      ...options,
      success: (response) => resolve([null, response as ApiResponse<T>]),
      fail: (failure) => resolve([failure]),
      // Reached first only by a withheld answer.
      complete: () => resolve([{ errMsg: 'request:fail login ended', loginEnded: true }]),
    })
  })
}

export const loadFailed = '加载失败，请稍后重试'

/** Why a call gave nothing to show. */
export class CallFailure extends Error {
  constructor(
    /** The server's reason, when it gave one. */
    readonly msg: string,
    readonly failure: Failure | null,
  ) {
    super(msg || (failure ? '网络异常，请稍后重试' : loadFailed))
  }
}

/** What the server answered; a refusal or a missing answer is thrown as a `CallFailure`. */
export async function answerOf<T>(call: ApiCallResult<T> | Promise<ApiCallResult<T>>): Promise<T> {
  const [failure, response] = await call
  if (response?.data.code === 1) return response.data.data
  throw new CallFailure(response?.data.msg ?? '', failure)
}

export const createMd5Params = (body: object = {}, time = nextTime()) => ({
  ...body,
  ...createMd5Sign(config.signAppId, config.signSecret, body, time),
})

export function createMd5Sign(appId: string, secret: string, body: object, timestamp = nextTime()) {
  const signed: Record<string, unknown> = { ...$clone(body), appId, timestamp }
  const names = Object.keys(signed).filter((name) => ['string', 'number'].includes(typeof signed[name]))
  const text = [...names.filter(isIndex), ...names.filter((name) => !isIndex(name)).sort()]
    .map((name) => `${name}=${signed[name]}`)
    .join('&')
  return { ...signed, sign: md5(`${text}&s=${secret}`) }
}

/** Such names come first, by number, as JavaScript lists them; the server sorts the rest by code unit. */
const isIndex = (name: string) => /^(0|[1-9]\d*)$/.test(name) && Number(name) < 2 ** 32 - 1
