import type { RouteUrl } from '@/routes'

/** With an address, the value leads there. */
export type DetailRow = readonly [label: string, value: string | number | undefined, url?: RouteUrl]
