/*
 * Sends requests with `fetch` and reports through callbacks. Interceptors first see the options;
 * `exchange` then turns every outcome into a value, and interceptors may withhold an answer before
 * `success` runs. Any HTTP status counts as an answer, so a 404 or 500 does not lead to `fail`.
 */
import { config } from '@/config'

export interface Failure {
  errMsg: string
  /** The answer said that the login is over: end the busy state, show and store nothing. */
  loginEnded?: true
}

export interface HttpResponse<Body = unknown> {
  statusCode: number
  header: Record<string, string>
  data: Body
}

export interface Handlers<Outcome> {
  success?: (outcome: Outcome) => void
  fail?: (failure: Failure) => void
  complete?: () => void
}

export interface HttpOptions extends Handlers<HttpResponse> {
  url: string
  method?: 'GET' | 'POST'
  header?: Record<string, string>
  data?: object
  timeout?: number
}

export interface RequestTask {
  abort(): void
}

interface RequestInterceptor {
  /** Runs before the request leaves and may change its options. */
  invoke(options: HttpOptions): void
  /** Runs before the caller sees the answer; false withholds it, and only `complete` runs. */
  answer(response: HttpResponse, options: HttpOptions): boolean
}

const interceptors: RequestInterceptor[] = []

export function addRequestInterceptor(interceptor: RequestInterceptor) {
  interceptors.push(interceptor)
}

export function httpRequest(given: HttpOptions): RequestTask {
  // The copy is shallow: interceptors can replace an option unnoticed by the caller, but changes
  // inside `header` or `data` reach the caller's objects.
  const options = { ...given }
  interceptors.forEach(({ invoke }) => invoke(options))
  const controller = new AbortController()
  const timer = setTimeout(() => controller.abort('timeout'), options.timeout ?? config.networkTimeout)
  void exchange(options, controller.signal).then((outcome) => {
    clearTimeout(timer)
    // A callback that throws must not keep `complete` from running.
    try {
      // Only a failure has `errMsg`. The first interceptor to say false ends the round, and later
      // ones don't see the answer.
      if ('errMsg' in outcome) options.fail?.(outcome)
      else if (interceptors.every(({ answer }) => answer(outcome, options))) options.success?.(outcome)
    } finally {
      options.complete?.()
    }
  })
  return { abort: () => controller.abort('abort') }
}

async function exchange(options: HttpOptions, signal: AbortSignal): Promise<HttpResponse | Failure> {
  const { url, method = 'GET', header = {}, data = {} } = options
  try {
    const response =
      method === 'GET'
        ? await fetch(withQuery(url, data), { headers: header, signal })
        : await fetch(url, {
            method,
            headers: { 'content-type': 'application/json', ...header },
            body: JSON.stringify(data),
            signal,
          })
    const text = await response.text()
    return { statusCode: response.status, header: Object.fromEntries(response.headers), data: parsed(text) }
  } catch (error) {
    // The reason given to `abort` ends up in the text, as in `request:fail timeout`.
    return { errMsg: `request:fail ${signal.aborted ? signal.reason : (error as Error).message}` }
  }
}

/**
 * Leaves out null and undefined: `/list?p=1` with `{ id: 7, name: null }` becomes
 * `/list?p=1&id=7`.
 */
function withQuery(url: string, data: object) {
  const query = new URLSearchParams(
    Object.entries(data)
      .filter(([, value]) => value !== undefined && value !== null)
      .map(([name, value]) => [name, typeof value === 'object' ? JSON.stringify(value) : String(value)]),
  ).toString()
  return query ? `${url}${url.includes('?') ? '&' : '?'}${query}` : url
}

function parsed(text: string): unknown {
  try {
    // A JSON `null` becomes an empty text, just as an empty body does.
    return JSON.parse(text) ?? ''
  } catch {
    return text
  }
}
