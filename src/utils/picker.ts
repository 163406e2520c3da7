import { pageUrl } from '@/platform/pages'
import type { RoutePath } from '@/routes'
import { $navigateTo } from './navigator'

/** Opens a picker page and gives its answer, or nothing when the user leaves it without one. */
export function pick<T>(path: RoutePath, event: string, params: object = {}): Promise<T | undefined> {
  return new Promise((resolve) => {
    $navigateTo({
      url: pageUrl(path, params),
      answer: { event, take: resolve as (value: unknown) => void },
      fail: () => resolve(undefined),
    })
  })
}
