import type { RoutePath, RouteUrl } from '@/routes'
import { decodeAddress } from '@/utils/plain'

/**
 * What pages take, by route. Each page declares its own:
 * `declare module '@/platform/pages/params' { interface PageParams { '/pages/case/search-case': { id?: number } } }`
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface PageParams {}

/** What pickers answer, declared in the same way. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface PickerAnswers {}

export type ParamsOf<Path> = Path extends keyof PageParams ? PageParams[Path] : object
export type AnswerFrom<Path> = Path extends keyof PickerAnswers ? PickerAnswers[Path] : unknown

/** An address with structured parameters, which the page reads through `usePage`. */
export function pageUrl<Path extends RoutePath>(path: Path, params: ParamsOf<Path>): RouteUrl {
  return `${path}?params=${encodeURIComponent(JSON.stringify(params))}`
}

/** The plain query values, with the fields of a structured `params` over them. */
export function readParams(query: string): Record<string, unknown> {
  // Some openers pass the JSON unescaped; it may then hold "&" and "=".
  const plain = /(?:^|&)params=([{[].*)$/s.exec(query)
  if (plain) return { ...readParams(query.slice(0, plain.index)), ...parse(plain[1]) }
  const { params, ...values } = Object.fromEntries(
    query
      .split('&')
      .filter(Boolean)
      .map((pair) => {
        const [, name, value = ''] = /^([^=]*)=?(.*)$/s.exec(pair)!
        return [name, decodeAddress(value)]
      }),
  )
  return params === undefined ? values : { ...values, ...parse(params) }
}

function parse(text: string): object {
  for (const candidate of [text, decodeAddress(text)]) {
    try {
      return JSON.parse(candidate) ?? {}
    } catch {
      continue
    }
  }
  return {}
}
