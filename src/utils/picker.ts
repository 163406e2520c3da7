import { pageUrl, type ParamsOf, type PickerAnswers } from '@/platform/pages'
import type { RoutePath } from '@/routes'
import { $navigateTo } from './navigator'

/** Opens a picker page and gives its answer, or nothing when the user leaves it without one. */
export function pick<Path extends keyof PickerAnswers>(
  path: Path,
  event: string,
  params?: ParamsOf<Path>,
): Promise<PickerAnswers[Path] | undefined>
export function pick<Answer>(path: RoutePath, event: string, params?: object): Promise<Answer | undefined>
export function pick(path: RoutePath, event: string, params: object = {}) {
  return new Promise<unknown>((resolve) => {
    $navigateTo({
      url: pageUrl(path, params),
      answer: { event, take: resolve },
      fail: () => resolve(undefined),
    })
  })
}
