/*
 * Serves the pages under /h5 that open inside the app, together with the data they fetch. Data
 * handlers read the visitor's firm and hand their result, or a refusal, to answer(), while reports
 * and QR codes go out as raw bodies. Calls that act for a person find the session by the token in
 * the authorization header, and creation calls then run the same handlers as the app's own API.
 * Whatever no data route takes falls through to the static pages.
 */
import { extname, join } from 'node:path'
import { serveStatic } from '@hono/node-server/serve-static'
import { Hono } from 'hono'
import { answer, endLogin, originOf, refuse } from './answer.ts'
import { calls as creationArea } from './areas/creation.ts'
import { calls as creationOptions } from './areas/creation-options.ts'
import { makeFile } from './documents/make-file.ts'
import { qrCode } from './documents/qr-code.ts'
import { rowOf, type Handler, type Visitor } from './area.ts'
import { keep } from './files.ts'
import type { Firm } from './firm.ts'
import { visitCard } from './rules/business-cards.ts'
import { creditCode, registeredCompanies } from './rules/clients.ts'
import { invitation, payByCode } from './rules/code-payments.ts'
import { readCreation } from './rules/creations.ts'
import type { Client } from './records/clients.ts'

const root = join(import.meta.dirname, 'hosted')

/** The file of a hosted page; all that shows companies is one. */
function pageOf(path: string) {
  // Looks anywhere in the path and comes first, so these addresses never reach the rewriting
  // below. There, /h5/pages/tools/interest becomes /interest.html, and /h5/tool.js becomes
  // /tool.js.
  if (/company|subject-review/.test(path)) return '/company.html'
  return path.replace(/^\/h5\/pages\/(tools|creation)(\/.*)/, '$2.html').replace(/^\/h5/, '')
}

const creationCalls = { ...creationArea, ...creationOptions } as Record<string, Handler>

/**
 * Client 32 becomes T32 and, as 32 divides by 16, shows a change; client 33 shows none. An
 * industry without an option of its own is listed as 其他.
 */
function companyRow({ options }: Firm, client: Client) {
  const { id, name, industry } = client
  const kind = options.industry.find(({ code }) => code === industry)?.name
  return {
    id: `T${id}`,
    name,
    code: creditCode(client),
    industry: kind ?? '其他',
    change: id % 16 ? '' : '经营范围变更',
  }
}

/** The web pages that the service hosts; an address without a page of its own tells what would stand there. */
export function hostedRoutes(visitor: Visitor) {
  const { firm } = visitor
  // Hono tries routes in the order they are added, so the wildcards stand last: first a file from
  // hosted/, then index.html for what has none.
  return (
    new Hono()
      // Hosted pages know the login, but not the key that signs calls.
      .get('/h5/data/companies', (context) =>
        answer(context, () => {
          if (!firm.sessions.has(context.req.header('authorization') ?? '')) endLogin()
          return registeredCompanies(firm).map((client) => companyRow(firm, client))
        }),
      )
      .get('/h5/data/companies/:id', (context) =>
        answer(context, () => {
          // Goes by name in the second step, because registeredCompanies() may list a company
          // under another client's row. An unknown id leaves the name undefined and finds nothing.
          const asked = firm.clients.find(({ id }) => `T${id}` === context.req.param('id'))
          const client = registeredCompanies(firm).find(({ name }) => name === asked?.name)
          return client && companyRow(firm, client)
        }),
      )
      .get('/h5/data/reports/:file', (context) => {
        const file = context.req.param('file')
        // Without an extension the length is 0, and slice(0, -0) gives an empty name; the check of
        // extensions below then ends in a 404.
        const name = file.slice(0, -extname(file).length)
        const client = registeredCompanies(firm).find((client) => client.name === name)
        if (!client || !['.pdf', '.docx'].includes(extname(file))) return context.notFound()
        const { code, industry } = companyRow(firm, client)
        const lines = [name, `统一社会信用代码：${code}`, `所属行业：${industry}`, '登记状态：存续']
        return context.body(makeFile(file, lines, client.id).stream())
      })
      .post('/h5/data/creation/:name', (context) =>
        answer(context, async () => {
          const session = firm.sessions.get(context.req.header('authorization') ?? '') ?? endLogin()
          // The page sends just the last part: get_tag_list leads to
          // /api/creation/creation/get_tag_list. Names outside the two creation areas are refused.
          const path = `/api/creation/creation/${context.req.param('name')}`
          if (!Object.hasOwn(creationCalls, path)) refuse('没有该功能')
          // The handlers expect a signed-in person, whom the visitor here lacks, so `me` and
          // `session` are added from the token.
          const me = rowOf(firm.people, session.person_id)
          return creationCalls[path](await context.req.json(), { ...visitor, me, session })
        }),
      )
      // What was shared is open to everybody.
      .get('/h5/data/creations/:id', (context) =>
        answer(context, () => readCreation(firm, undefined, context.req.param('id'))),
      )
      .post('/h5/data/files', (context) =>
        answer(context, async () => {
          if (!firm.sessions.has(context.req.header('authorization') ?? '')) endLogin()
          const { file } = await context.req.parseBody()
          // A form field can also hold plain text or be missing, hence the check for a File before
          // its name is read.
          return file instanceof File ? keep(firm, file, file.name) : refuse('没有收到文件')
        }),
      )
      // The code leads to the address of the same name without the extension.
      .get('/h5/share/:file{.+\\.png}', (context) => {
        // /h5/share/7.png?a=1 draws a code for /h5/share/7?a=1 at the same origin; the query is
        // kept.
        const { pathname, search } = new URL(context.req.url)
        const address = originOf(context) + pathname.replace('.png', '') + search
        return context.body(qrCode(address), 200, { 'content-type': 'image/png' })
      })
      // Clients pay without a login.
      .get('/h5/data/payment-codes/:id', (context) =>
        answer(context, () => invitation(firm, context.req.param('id'))),
      )
      .post('/h5/data/payment-codes/:id', (context) =>
        answer(context, async () => payByCode(visitor, context.req.param('id'), await context.req.json())),
      )
      .post('/h5/data/lawyer-cards/:id', (context) =>
        answer(context, async () => visitCard(firm, context.req.param('id'), await context.req.json())),
      )
      .get('/h5/*', serveStatic({ root, rewriteRequestPath: pageOf }))
      .on('GET', ['/h5/*', '/index/*'], serveStatic({ path: join(root, 'index.html') }))
  )
}
