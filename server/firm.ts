import { modulesIn } from './modules.ts'

/** Everything that the law firms know. Each file in records/ declares its collections here, and seed/ fills them. */
export interface Firm {} // eslint-disable-line @typescript-eslint/no-empty-object-type -- grows in records/

/**
 * A collection whose records belong to somebody: `rowOf` takes a record's number there, but nothing that a client sent.
 * Only the door of each kind of record turns that into a number, and asks whom the record concerns.
 */
export type Guarded<Row> = Row[] & { guarded?: true }

export type Seed = { [Name in keyof Firm]?: (firm: Firm) => Firm[Name] }

const seeds: Seed = Object.assign(
  {},
  ...Object.values(await modulesIn<{ default: Seed }>('seed')).map((module) => module.default),
)

/** What only grows, so that seeds can add to it at any time. */
const growing: (keyof Firm)[] = ['files', 'contents']

/** Collections that are filled when they are first read, so they can build on each other in any order. */
function lazily(fill: (name: keyof Firm) => unknown): Firm {
  const firm = {} as Firm
  for (const name of Object.keys(seeds) as (keyof Firm)[])
    Object.defineProperty(firm, name, {
      configurable: true,
      get() {
        const value = fill(name)
        Object.defineProperty(firm, name, { value, writable: true })
        return value
      },
    })
  return firm
}

/** A fresh firm. Seeds build on a beginning of their own, which knows nothing of what has changed since. */
export function createFirm(): Firm {
  // Some seeds hand out their own tables, which the next firm starts from.
  const beginning = lazily((name) => structuredClone(seeds[name]!(beginning)))
  return lazily((name) => (growing.includes(name) ? beginning[name] : structuredClone(beginning[name])))
}

/** Lets the whole firm begin at one time. */
export function fillFirm(firm: Firm) {
  for (const name of Object.keys(seeds) as (keyof Firm)[]) void firm[name]
}
