/*
 * Runs the sharing of files against a real local HTTP server, while a stub stands in for the
 * browser's share sheet. What the user would see, such as dialogs, toasts and waiting notices, is
 * read from `systemLayer`.
 */
import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterAll, afterEach, beforeAll, expect, it, vi } from 'vitest'
import { systemLayer } from '@/platform/system'
import { zuShareFile } from './share-file'

let server: Server
let host: string

beforeAll(async () => {
  server = createServer((request, response) => {
    // Preflight requests succeed for every path, so `/gone` fails by the 404 of its own request.
    const found = request.method === 'OPTIONS' || request.url === '/contract'
    response.writeHead(found ? 200 : 404, { 'access-control-allow-origin': '*' })
    response.end('内容')
  })
  // Port 0 lets the system choose a free port, which `host` then takes from `address()`.
  await new Promise<void>((resolve) => server.listen(0, resolve))
  host = `http://localhost:${(server.address() as AddressInfo).port}`
})
afterAll(() => void server.close())
afterEach(() => vi.unstubAllGlobals())

function stubShareSheet(isActive = true) {
  const share = vi.fn(async (_: { files: File[] }) => {})
  vi.stubGlobal('navigator', { canShare: () => true, share, userActivation: { isActive } })
  return share
}

// In the second name both slashes become underscores, and the line break, the lone surrogate and
// the direction mark vanish; both names gain `.docx` from `imagetype`.
it.each([
  ['合同', '合同.docx'],
  ['../a\\合同\n\ud83d\u202efdp', '.._a_合同fdp.docx'],
])('hands the fetched file %j to the share sheet as %s', async (filename, name) => {
  const share = stubShareSheet()
  await zuShareFile({ downloadUrl: `${host}/contract`, file: { filename, imagetype: 'docx' } })
  const [file] = share.mock.calls[0][0].files
  expect(file.name).toBe(name)
  expect(await file.text()).toBe('内容')
  expect(systemLayer.waiting).toEqual([])
})

it.each([
  [true, 1],
  [false, 0],
])('asks for another tap after a long download: %s', async (confirmed, shares) => {
  const share = stubShareSheet(false)
  const sharing = zuShareFile({ downloadUrl: `${host}/contract`, file: { filename: '合同.docx' } })
  // Sharing waits for the answer to this dialog, so awaiting `sharing` any earlier would hang.
  await vi.waitFor(() => expect(systemLayer.dialogs).toHaveLength(1))
  expect(share).not.toHaveBeenCalled()
  systemLayer.dialogs[0].answer(confirmed)
  await sharing
  expect(share).toHaveBeenCalledTimes(shares)
})

// `:bad` lands behind the port and makes an address that can't be parsed, so that case fails
// without any response.
it.each(['/gone', ':bad'])('says that the download of %s failed and shares nothing', async (path) => {
  const share = stubShareSheet()
  await zuShareFile({ downloadUrl: host + path, file: { filename: '合同.docx', imagetype: 'docx' } })
  expect(share).not.toHaveBeenCalled()
  expect(systemLayer).toMatchObject({ toast: '下载失败', waiting: [] })
})
