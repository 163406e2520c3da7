import { request, type ApiCallResult, type ServiceRouting } from './request'

type Operation = <T = unknown>(data?: object) => Promise<ApiCallResult<T>>

/** One area of the server. Its operations' names are the app's, their addresses the server's. */
export class BaseApi {
  constructor(
    readonly name: string,
    private readonly apiOptions?: ServiceRouting,
  ) {}

  protected call(url: string, apiOptions = this.apiOptions): Operation {
    return (data) => request({ url, data, apiOptions })
  }

  protected callByGet(url: string): Operation {
    return (data) => request({ url, data, method: 'GET' })
  }
}

export const app: ServiceRouting = { serviceName: 'app' }
export const im: ServiceRouting = { serviceName: 'im' }
