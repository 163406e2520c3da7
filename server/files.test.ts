/*
 * Uploads small files through the app's client or directly by form, then fetches them back to
 * check type, headers, ranges and access. Each test starts with a new local edition and a
 * signed-in user.
 */
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { fileAddress } from '@/platform/files'
import { storage } from '@/platform/storage'
import type { FileRecord } from './records/files.ts'
import { signIn, startLocalEdition } from './testing.ts'

beforeEach(async () => {
  startLocalEdition()
  await signIn()
})

/**
 * Resolves with the parsed answer even when the server refuses, so tests can check its code. The
 * content is seven bytes long, on which the sizes and ranges below rest.
 */
const upload = (name: string) =>
  new Promise<{ code: number; data: FileRecord }>((resolve) =>
    $api.common.upload({
      filePath: fileAddress(new File(['content'], name)),
      success: ({ data }) => resolve(JSON.parse(data)),
    }),
  )

// The last column tells whether the browser has to save the file instead of showing it. Such files
// also lose their own type.
test.each([
  ['contract.pdf', 'application/pdf', false],
  ['photo.JPG', 'image/jpeg', false],
  ['voice.m4a', 'audio/mp4', false],
  ['page.html', 'application/octet-stream', true],
  ['drawing.svg', 'application/octet-stream', true],
  ['data.xml', 'application/octet-stream', true],
  ['script.js', 'application/octet-stream', true],
  ['letter.docx', 'application/octet-stream', true],
  ['no-extension', 'application/octet-stream', true],
])('serves %s again without ever running it', async (filename, type, saved) => {
  const { code, data } = await upload(filename)
  expect([code, data]).toMatchObject([1, { filename, filesize: 7, url: data.fullurl }])
  const response = await fetch(data.fullurl)
  expect(await response.text()).toBe('content')
  expect(response.headers.get('content-type')).toBe(type)
  expect(response.headers.get('x-content-type-options')).toBe('nosniff')
  expect(response.headers.get('content-disposition')).toBe(saved ? 'attachment' : null)
})

// Of the bytes 0 to 6, an open range from 5 yields the last two, while one from 9 starts past the
// end and gets 416.
test.each([
  ['bytes=0-1', 206, 'co', 'bytes 0-1/7'],
  ['bytes=5-', 206, 'nt', 'bytes 5-6/7'],
  ['bytes=9-', 416, '', null],
])('gives the piece %s', async (range, status, text, contentRange) => {
  const { data } = await upload('video.mp4')
  const response = await fetch(data.url, { headers: { range } })
  expect(response.status).toBe(status)
  expect(await response.text()).toBe(text)
  expect(response.headers.get('content-range')).toBe(contentRange)
})

test('takes files from signed-in users only', async () => {
  // Without the token the client's upload carries no session that the server knows.
  storage.remove('token')
  expect(await upload('photo.jpg')).toMatchObject({ code: 401 })
})

test('makes a film of nothing that is none', async () => {
  const { data } = await upload('和解协议底稿.docx')
  // Swaps the folder and name for the address of a converted film. The document came by the
  // ordinary upload, outside any policy's folder, so no film matches its name.
  const film = data.url.replace(/[^/]+\/[^/]+$/, `convert_data/${encodeURIComponent('和解协议底稿.mp4')}`)
  expect((await fetch(film)).status).toBe(404)
})

test('takes direct uploads under the folder of their policy', async () => {
  const [, response] = await $api.common.getPolicy()
  const { host, dir, policy, signature } = response!.data.data
  // Policy and signature stay the same for both posts, so the key's folder alone decides between
  // 204 and 403.
  const post = (key: string) => {
    const form = new FormData()
    Object.entries({ key, policy, signature }).forEach(([name, value]) => form.append(name, value))
    form.append('file', new File(['film'], 'film.mp4'))
    return fetch(host, { method: 'POST', body: form })
  }
  expect((await post(`${dir}film.mp4`)).status).toBe(204)
  expect(await (await fetch(`${host}/${dir}film.mp4`)).text()).toBe('film')
  expect((await post('elsewhere/film.mp4')).status).toBe(403)
})
