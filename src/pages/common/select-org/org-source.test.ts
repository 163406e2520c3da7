/*
 * Checks which people each source brings into the organisation tree, and that a source outside the
 * permitted operations is turned down before any request is sent.
 */
import { beforeAll, expect, test, vi } from 'vitest'
import { signIn, startLocalEdition } from '../../../../server/testing'
import { loadOrgTree, type OrgSource } from './org-source'

beforeAll(async () => {
  startLocalEdition()
  await signIn()
})

const common = (fn: string, params = {}) => ({ module: 'common', fn, params })

/** The ids of the signed-in lawyer and of an assistant. */
const [self, assistant] = [1001, 1011]

// The signed-in lawyer and the assistant tell the filters apart: `filter_self: 1` drops the former
// and `only_lawyer` the latter. The comma after the id in the search keeps 1001 from matching a
// longer number.
test.each<[OrgSource, expected: number[]]>([
  [{ mode: 'onlyDepartment' }, []],
  [{ mode: 'onlyMember' }, [self, assistant]],
  [{ mode: 'onlyMember', defaultApiFnParams: { filter_self: 1 } }, [assistant]],
  [
    { mode: 'onlyMember', apiConfig: common('getTeamList', { filter_self: 2, return_all: 1 }) },
    [self, assistant],
  ],
  [{ mode: 'onlyMember', apiConfig: common('getMoreTeamList', { only_lawyer: 1 }) }, [self]],
])('%o gives the tree', async (source, expected) => {
  const text = JSON.stringify(await loadOrgTree(source))
  expect(text).toContain('"childlist"')
  expect([self, assistant].filter((id) => text.includes(`"id":${id},`))).toEqual(expected)
})

// Every object inherits `constructor`, so a bare lookup by name would find it.
test.each([
  ['admin', 'logout'],
  ['common', 'getAdminList'],
  ['common', 'constructor'],
])('never calls %s.%s', async (module, fn) => {
  const fetch = vi.spyOn(globalThis, 'fetch')
  await expect(loadOrgTree({ mode: 'onlyMember', apiConfig: { module, fn } })).rejects.toThrow()
  expect(fetch).not.toHaveBeenCalled()
})

// `return_all` is left out here, unlike in the case above that succeeds.
test('takes a single level for no tree', async () => {
  await expect(loadOrgTree({ mode: 'onlyMember', apiConfig: common('getTeamList') })).rejects.toThrow()
})
