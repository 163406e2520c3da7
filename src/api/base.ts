import { on } from '@/platform/bus'
import { request, type ApiCallResult, type ServiceRouting } from './request'

/** An id, which arrives as text in a page's address. */
export type Id = number | string

/** Which page of a list is asked for. */
export interface PageQuery {
  page: number
  page_size: number
}

/** One page of a list. */
export interface Page<Row> {
  rows: Row[]
  total: number
}

/** A choice that the server offers. */
export interface Option {
  code: number
  name: string
}

/** One of the codes that have names, such as `Code<typeof CASE_STATUS_ENUM>`. */
export type Code<Names> = Names[keyof Names]

/** A choice that can lead to finer ones. */
export interface TreeOption {
  value: number
  label: string
  children?: TreeOption[]
}

/** Of each form that may be sent. */
export type FieldsOf<Sent> = Sent extends object ? keyof Sent : never

/**
 * Remembers its address as a type, from which the local edition knows what it is sent there and has to answer. Without
 * a type for what is sent it takes nothing.
 */
export interface Operation<
  Answer = unknown,
  Url extends string = string,
  Sent extends object | undefined = undefined,
> {
  // TypeScript alone lets further fields pass in an object that was built before the call.
  <Given extends Sent & Record<Exclude<FieldsOf<Given>, FieldsOf<Sent>>, never>>(
    data?: Given,
  ): Promise<ApiCallResult<Answer>>
  url?: Url
}

/**
 * One area of the server. Its operations' names are the app's, their addresses the server's. An operation says what it
 * answers as soon as a page uses it.
 */
export class BaseApi {
  constructor(
    readonly name: string,
    private readonly apiOptions?: ServiceRouting,
  ) {}

  protected call<Answer = unknown, Sent extends object | undefined = undefined>() {
    return <Url extends string>(url: Url, apiOptions = this.apiOptions): Operation<Answer, Url, Sent> =>
      (data) =>
        request({ url, data, apiOptions })
  }

  protected callByGet<Answer = unknown, Sent extends object | undefined = undefined>() {
    return <Url extends string>(url: Url): Operation<Answer, Url, Sent> =>
      (data) =>
        request({ url, data, method: 'GET' })
  }

  /** For what several parts of a page ask at the same time: they share one answer, and leave it as it is. */
  protected shared<Answer, Url extends string, Sent extends object | undefined>(
    ask: Operation<Answer, Url, Sent>,
  ): Operation<Answer, Url, Sent> {
    const open = new Map<string, ReturnType<typeof ask>>()
    on('login-ended', () => open.clear())
    return (data) => {
      const question = JSON.stringify(data) ?? ''
      const answer = open.get(question) ?? ask(data)
      open.set(question, answer)
      return answer.finally(() => open.get(question) === answer && open.delete(question))
    }
  }
}

export const app: ServiceRouting = { serviceName: 'app' }
export const im: ServiceRouting = { serviceName: 'im' }
