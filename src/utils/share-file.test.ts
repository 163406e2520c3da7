import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterAll, afterEach, beforeAll, expect, it, vi } from 'vitest'
import { systemLayer } from '@/platform/system'
import { zuShareFile } from './share-file'

let server: Server
let host: string

beforeAll(async () => {
  server = createServer((request, response) => {
    const found = request.method === 'OPTIONS' || request.url === '/contract'
    response.writeHead(found ? 200 : 404, { 'access-control-allow-origin': '*' })
    response.end('内容')
  })
  await new Promise<void>((resolve) => server.listen(0, resolve))
  host = `http://localhost:${(server.address() as AddressInfo).port}`
})
afterAll(() => void server.close())
afterEach(() => vi.unstubAllGlobals())

function stubShareSheet() {
  const share = vi.fn(async (_: { files: File[] }) => {})
  vi.stubGlobal('navigator', { canShare: () => true, share })
  return share
}

it('hands the fetched file to the share sheet under its full name', async () => {
  const share = stubShareSheet()
  await zuShareFile({ downloadUrl: `${host}/contract`, file: { filename: '合同', imagetype: 'docx' } })
  const [file] = share.mock.calls[0][0].files
  expect(file.name).toBe('合同.docx')
  expect(await file.text()).toBe('内容')
  expect(systemLayer.waiting).toBeUndefined()
})

it.each(['/gone', ':bad'])('says that the download of %s failed and shares nothing', async (path) => {
  const share = stubShareSheet()
  await zuShareFile({ downloadUrl: host + path, file: { filename: '合同.docx', imagetype: 'docx' } })
  expect(share).not.toHaveBeenCalled()
  expect(systemLayer).toMatchObject({ toast: '下载失败', waiting: undefined })
})
