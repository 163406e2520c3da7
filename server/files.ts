import { randomUUID } from 'node:crypto'
import { extname, parse } from 'node:path'
import { Hono, type Context } from 'hono'
import { getMimeType, mimes } from 'hono/utils/mime'
import { answer, endLogin, host, refuse } from './answer.ts'
import { listOf, numbersOf, unguessableId } from './area.ts'
import type { Firm } from './firm.ts'
import { madeFile } from './made-files.ts'
import { drawFrame } from './pictures/frame.ts'
import type { FileRecord } from './records/files.ts'

/** Takes files in and serves them again. */
export function fileRoutes(firm: Firm) {
  return new Hono()
    .post('/api/common/upload_file', (context) =>
      answer(context, async () => {
        const { req } = context
        const secret = process.env.VITE_UPLOAD_APP_SECRET
        if (req.header('appcode') !== 'KX' || req.header('appsecret') !== secret) refuse('上传凭证错误')
        if (!firm.sessions.has(req.header('authorization') ?? '')) endLogin()
        const { file, filename } = await req.parseBody()
        return file instanceof File ? keep(firm, file, String(filename || file.name)) : refuse('没有收到文件')
      }),
    )
    .post('/files', async (context) => {
      const { file, key, policy, signature } = await context.req.parseBody()
      const allowed = firm.uploadPolicies.some(
        (own) => own.policy === policy && own.signature === signature && String(key).startsWith(own.dir),
      )
      if (!allowed || !(file instanceof File)) return context.text('Forbidden', 403)
      store(firm, String(key), file)
      return context.body(null, 204)
    })
    .get('/files/:path{.+}', (context) => {
      const path = context.req.param('path')
      const file = firm.contents.get(path) ?? converted(firm, path) ?? madeFile(firm, path)
      const [, moment] = /^video\/snapshot,t_(\d+)/.exec(context.req.query('x-oss-process') ?? '') ?? []
      if (file && moment)
        return context.body(drawFrame(Number(moment)), 200, {
          'content-type': 'image/svg+xml',
          'cache-control': 'max-age=3600',
        })
      return serve(context, file)
    })
}

/** The storage makes an MP4 of every film that it takes in directly; here it is the film as it came. */
function converted({ contents, uploadPolicies }: Firm, path: string) {
  const [, name] = /^convert_data\/(.+)\.mp4$/.exec(path) ?? []
  const films = [...contents.keys()].filter((key) => uploadPolicies.some(({ dir }) => key.startsWith(dir)))
  const key = films.find((film) => parse(film).name === name)
  return key ? contents.get(key) : undefined
}

/** In bytes. */
const capacity = 512 * 1024 ** 2

/** The oldest contents make room for new ones. */
function store({ contents }: Firm, path: string, file: Blob) {
  contents.set(path, file)
  let used = [...contents.values()].reduce((sum, { size }) => sum + size, 0)
  for (const [oldest, { size }] of contents) {
    if (used <= capacity) return
    contents.delete(oldest)
    used -= size
  }
}

/** Stores a file for every later use. */
export function keep(firm: Firm, file: Blob, filename: string): FileRecord {
  const folder = randomUUID()
  const url = `${host}/files/${folder}/${encodeURIComponent(filename)}`
  store(firm, `${folder}/${filename}`, file)
  const record = {
    id: unguessableId(),
    filename,
    filesize: file.size,
    imagetype: extname(filename).slice(1).toLowerCase(),
    url,
    fullurl: url,
  }
  firm.files.push(record)
  return record
}

/** The same content under a number of its own, so that what happens to one leaves the other alone. */
export function copyOf({ files }: Firm, file: FileRecord): FileRecord {
  const copy = { ...file, id: unguessableId() }
  files.push(copy)
  return copy
}

/** What was stored; the oldest contents may have gone by now. */
export const contentOfFile = ({ contents }: Firm, { url }: FileRecord) =>
  contents.get(decodeURIComponent(new URL(url).pathname).replace('/files/', '')) ?? new Blob()

const types = { ...mimes, m4a: 'audio/mp4', mov: 'video/quicktime', wav: 'audio/wav' }

/** What a browser may show. It only saves everything else, above all pages and drawings, which can hold scripts. */
const shown = /^(image\/(?!svg)|audio\/|video\/|application\/pdf|text\/plain)/

function serve(context: Context, content?: Blob) {
  if (!content) return context.notFound()
  const type = getMimeType(context.req.path, types) ?? ''
  context.header('x-content-type-options', 'nosniff')
  context.header('accept-ranges', 'bytes')
  context.header('content-type', shown.test(type) ? type : 'application/octet-stream')
  if (!shown.test(type)) context.header('content-disposition', 'attachment')

  // Phones ask for sound and video piece by piece.
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(context.req.header('range') ?? '') ?? []
  const start = Number(from ?? 0)
  const end = Math.min(Number(to || Infinity), content.size - 1)
  if (from && start > end) return context.body(null, 416)
  context.header('content-length', String(end + 1 - start))
  if (from) context.header('content-range', `bytes ${start}-${end}/${content.size}`)
  return context.body(content.slice(start, end + 1).stream(), from ? 206 : 200)
}

/** The file of an address, which a phone names with the host at which it reaches this server. */
export const storedFile = ({ files }: Firm, address: unknown) =>
  files.find(({ url }) => String(address).endsWith(new URL(url).pathname))

/** What a picture's address becomes: an uploaded one, the former one, or none. */
export const pictureAt = (firm: Firm, address: unknown, former: string) =>
  address ? (storedFile(firm, address)?.url ?? former) : ''

export const filesAt = (firm: Firm, addresses: unknown) =>
  listOf(addresses).flatMap((address) => storedFile(firm, address) ?? [])

/** The stored files among the ids that a form has sent. */
export const filesById = ({ files }: Firm, ids: unknown) => {
  const wanted = numbersOf(ids)
  return files.filter(({ id }) => wanted.includes(id))
}
