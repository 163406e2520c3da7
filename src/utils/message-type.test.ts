/*
 * Checks the pages named in `MessageTypeConfig` against the app's routes, and the lookup of an
 * unknown kind.
 */
import { expect, it } from 'vitest'
import { routes } from '@/routes'
import { MessageTypeConfig } from './message-type'

it('names pages that exist', () => {
  const paths = new Set<string>(routes.map(({ path }) => path))
  const named = Object.values(MessageTypeConfig).flatMap((kind) => [kind?.url, kind?.restartUrl])
  // Kinds without a page yield undefined, which is no error and is passed over.
  const missing = named.filter((path) => path && !paths.has(path))
  expect(missing).toEqual([])
})

it('knows no page for a kind that the server added later', () => {
  expect(MessageTypeConfig.some_new_kind?.url).toBeUndefined()
})
