import { modulesIn } from './modules.ts'

/** Everything that the law firms know. Each file in seed/ declares its collections here and fills them. */
export interface Firm {} // eslint-disable-line @typescript-eslint/no-empty-object-type -- grows in seed/

export type Seed = { [Name in keyof Firm]?: (firm: Firm) => Firm[Name] }

const seeds: Seed = Object.assign(
  {},
  ...Object.values(await modulesIn<{ default: Seed }>('seed')).map((module) => module.default),
)

/** A fresh firm. A collection is filled when it is first read, so seeds can build on each other in any order. */
export function createFirm(): Firm {
  const firm = {} as Firm
  for (const [name, fill] of Object.entries(seeds) as [keyof Firm, (firm: Firm) => never][]) {
    Object.defineProperty(firm, name, {
      configurable: true,
      get() {
        // Some seeds hand out their own tables, which the next firm starts from.
        const value = structuredClone(fill(firm))
        Object.defineProperty(firm, name, { value, writable: true })
        return value
      },
    })
  }
  return firm
}

/** Seeds that were read later would take what users add for a part of the beginning. */
export function fillFirm(firm: Firm) {
  for (const name of Object.keys(seeds) as (keyof Firm)[]) void firm[name]
}
