/*
 * Adjusts requests before they leave and judges answers before callers see them. Answers that pass
 * get their body's data as result; returning false holds an answer back.
 */
import { addRequestInterceptor } from '@/platform/http'
import { storage } from '@/platform/storage'
import type { ApiResponse, ServerResponseBody, SignedRequest } from '../request'

/**
 * Takes the place of the first "/api/" in an address: "/api/group/info" becomes
 * "/v1/im/api/group/info", and "/api/v1/user/api/lawyer/card" becomes "/v1/user/api/lawyer/card",
 * its later "/api/" untouched.
 */
const paths = { app: '/', im: '/v1/im/api/' }

/** Routes each call to its service, and withholds the answers that end a login or come after its end. */
export function setupRequestInterceptor(endLogin: (token: string) => void) {
  addRequestInterceptor({
    invoke(options) {
      const { mockUrl, apiOptions, url } = options as Partial<SignedRequest> & { url: string }
      // A mock address is used whole, without a service prefix; with neither option the address
      // stays as it is.
      if (mockUrl) options.url = mockUrl
      else if (apiOptions) options.url = url.replace('/api/', paths[apiOptions.serviceName])
    },
    answer(response, options) {
      const body = response.data as Partial<ServerResponseBody>
      if ('signed' in options) {
        const token = options.header?.authorization ?? ''
        // The end of a login can come as HTTP status or as a code in the body. This stands before
        // the comparison below, so a 401 for an older token also reaches endLogin, which is given
        // the token that the request carried.
        if (response.statusCode === 401 || body.code === 401) {
          endLogin(token)
          return false
        }
        // The stored token changed while the request was under way, so the answer belongs to
        // another login. Requests without a token pass.
        if (token && token !== storage.get('token')) return false
      }
      ;(response as ApiResponse).result = body.data
      return true
    },
  })
}
