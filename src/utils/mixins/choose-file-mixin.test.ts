/*
 * Checks when `useChooseFile` opens the picker, which endings it passes on, and whether the chosen
 * file reaches the host. Device, permissions and picker are replaced, and each case sets the
 * platform and the refused permission through `phone`.
 */
import { effectScope, shallowRef } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { pickFile } from '@/platform/files'
import type { PermissionKind } from '@/platform/permissions'
import { settle } from '@/platform/pages/testing'
import type { PageToast } from '../page-toast'
import { useChooseFile } from './choose-file-mixin'

/**
 * Vitest moves `vi.mock` calls above the imports, so the object that their factories use has to be
 * hoisted too.
 */
const phone = vi.hoisted(() => ({ platformName: 'ios', refused: '' }))

vi.mock('@/platform/device', () => phone)
vi.mock('@/platform/permissions', () => ({
  // The code takes values below 1 as refused, so -1 and 1 stand for the two sides.
  $globalPermissionCheck: async (kind: PermissionKind) => (kind === phone.refused ? -1 : 1),
}))
vi.mock('@/platform/files', () => ({ pickFile: vi.fn(), fileAddress: () => 'blob:1' }))

const toast = { open: vi.fn<PageToast['open']>() } as unknown as PageToast
const contract = new File(['12'], '合同.pdf')

/**
 * `onScopeDispose` needs an active scope; stopping it stands in for the host's unmounting.
 */
function host() {
  const onFileSuccess = vi.fn()
  const scope = effectScope()
  const { chooseFile } = scope.run(() => useChooseFile(shallowRef(toast), onFileSuccess))!
  return { chooseFile, onFileSuccess, leave: () => scope.stop() }
}

beforeEach(() => {
  vi.clearAllMocks()
  // Set again each time, since a case below replaces the implementation and clearing the calls
  // does not have to undo that.
  vi.mocked(pickFile).mockResolvedValue(contract)
})

const everyKind = ['text', 'pdf', 'data']
const storageRefused = '您未开启文件和媒体权限，请前往系统设置中开启相关权限'

// An `accept` of undefined means that the picker never opens, while an empty one opens it without
// a filter. The kind "unknown" adds no ending, "data" lifts the filter, and Android gets none
// whatever the kinds. A refused camera stops the choice without a message.
test.each([
  ['ios', '', ['pdf', 'doc', 'unknown'], '.pdf,.doc,.docx', undefined],
  ['ios', '', everyKind, '', undefined],
  ['ios', 'CAMERA', everyKind, undefined, undefined],
  ['ios', 'EXTERNAL_STORAGE', everyKind, '', undefined],
  ['android', '', ['pdf'], '', undefined],
  ['android', 'EXTERNAL_STORAGE', ['pdf'], undefined, storageRefused],
])('%s, refused "%s", kinds %j: the picker gets %j', async (platformName, refused, kinds, accept, text) => {
  Object.assign(phone, { platformName, refused })
  const { chooseFile, onFileSuccess } = host()
  await chooseFile(kinds)
  expect(vi.mocked(pickFile).mock.calls).toEqual(accept === undefined ? [] : [[accept]])
  expect(vi.mocked(toast.open).mock.calls[0]?.[0].content).toBe(text)
  expect(onFileSuccess).toHaveBeenCalledTimes(accept === undefined ? 0 : 1)
})

test.each<[string, File | undefined, boolean, string | undefined]>([
  ['left without a choice', undefined, false, undefined],
  ['answered after the host has gone', contract, true, undefined],
  [
    'answered with an unreadable file',
    Object.assign(new File([], 'a'), { slice: () => ({ arrayBuffer: () => Promise.reject() }) }),
    false,
    '获取文件信息失败',
  ],
])('a picker that is %s hands nothing over', async (_, file, gone, text) => {
  Object.assign(phone, { platformName: 'ios', refused: '' })
  const { chooseFile, onFileSuccess, leave } = host()
  vi.mocked(pickFile).mockImplementation(async () => {
    // Leaving while the picker is open makes the file arrive after the scope has ended, when it
    // must be dropped silently.
    if (gone) leave()
    return file
  })
  await chooseFile(['pdf'])
  await settle()
  expect(vi.mocked(toast.open).mock.calls[0]?.[0].content).toBe(text)
  expect(onFileSuccess).not.toHaveBeenCalled()
})
