import { pageUrl, type ParamsOf, type PickerAnswers } from '@/platform/pages'
import { $navigateTo } from './navigator'

/** Opens a picker page and gives its answer, or nothing when the user leaves it without one. */
export function pick<Path extends keyof PickerAnswers>(
  path: Path,
  event: string,
  params = {} as ParamsOf<Path>,
) {
  return new Promise<PickerAnswers[Path] | undefined>((resolve) => {
    $navigateTo({
      url: pageUrl(path, params),
      answer: { event, take: resolve as (value: unknown) => void },
      fail: () => resolve(undefined),
    })
  })
}
