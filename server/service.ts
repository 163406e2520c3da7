import { Hono, type HonoRequest } from 'hono'
import { answerStream } from './answer-stream.ts'
import { answer, endLogin, refuse } from './answer.ts'
import { joinAreas, rowOf, type Area, type Body } from './area.ts'
import { disturb, disturbUploads, type Disturbance } from './disturbance.ts'
import { fileRoutes } from './files.ts'
import { createFirm, type Firm } from './firm.ts'
import { hostedRoutes } from './hosted.ts'
import { mapRoutes } from './map/index.ts'
import { createMessaging, type Messaging } from './messaging.ts'
import { modulesIn } from './modules.ts'
import { createPhones, type Phones } from './phones.ts'
import { pictureRoutes } from './pictures/index.ts'
import type { Session } from './records/accounts.ts'
import { isSigned } from './signing.ts'

const { calls, open } = joinAreas(await modulesIn<Area>('areas'))

export interface Service {
  app: Hono
  firm: Firm
  phones: Phones
  messaging: Messaging
  disturbance: Disturbance
}

/** A fresh service with a fresh firm. */
export function createService(): Service {
  const app = new Hono()
  const firm = createFirm()
  const service: Service = {
    app,
    firm,
    phones: createPhones(),
    messaging: createMessaging(firm),
    disturbance: { mode: 'normal', uploads: 'normal', endsLogin: false },
  }
  const paths = ['/api/*', '/v1/*']
  for (const path of [...paths, '/h5/data/*']) app.use(path, disturb(service.disturbance))
  app.use('/api/common/upload_file', disturbUploads(service.disturbance))
  app.route('/', fileRoutes(firm))
  app.route('/', pictureRoutes(firm))
  app.route('/', mapRoutes(firm))
  app.route('/', hostedRoutes(service))
  app.route('/', answerStream(firm, service.disturbance))
  app.on(['GET', 'POST'], paths, (context) => answer(context, () => call(service, context.req)))
  return service
}

async function call({ firm, messaging }: Service, req: HonoRequest) {
  const sent: Body = req.method === 'GET' ? req.query() : await req.json()
  if (!isSigned(sent)) refuse('签名错误')
  const { restart_id, ...body } = sent
  const { path } = req
  if (open[path]) return open[path](body, { firm, messaging })
  if (!calls[path]) refuse(`本地版暂不支持该功能（${path}）`)
  const session = firm.sessions.get(req.header('authorization') ?? '') ?? endLogin()
  const caller = { firm, messaging, me: rowOf(firm.people, session.person_id), session, restart_id }
  return once(session, path + JSON.stringify(sent), () => calls[path](body, caller))
}

const answers = new WeakMap<Session, Map<string, unknown>>()

/**
 * Whoever has missed an answer sends the same again, time included, and gets it without anything being done twice. A
 * refusal has changed nothing, so it is not kept.
 */
async function once(session: Session, sent: string, handle: () => unknown) {
  const given = answers.get(session) ?? new Map<string, unknown>()
  answers.set(session, given)
  if (!given.has(sent)) given.set(sent, await handle())
  if (given.size > 300) given.delete(given.keys().next().value!)
  return given.get(sent)
}
