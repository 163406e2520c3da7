/*
 * Starts the server: one HTTP server carries the service's API, the control page, the sockets of
 * phones and messaging, and the app itself. The app comes through Vite with --dev and from dist/
 * otherwise. With --try the process only finds out whether the port is free and exits, with 0 if
 * it could listen and 1 if not.
 */
import './time-zone.ts'
import { readSettings } from './settings.ts'
import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { networkInterfaces } from 'node:os'
import { join } from 'node:path'
import { getRequestListener } from '@hono/node-server'
import { serveStatic } from '@hono/node-server/serve-static'
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response'
import { Hono, type MiddlewareHandler } from 'hono'
import { compress } from 'hono/compress'
import { etag } from 'hono/etag'
import { consoleRoutes } from './console.ts'
import { fillFirm } from './firm.ts'
import { createService } from './service.ts'
import { takeSockets } from './sockets.ts'

const port = Number(process.env.PORT || 5173)
const host = process.env.HOST || '127.0.0.1'
const service = createService()
// Collections are otherwise filled when first read, each at a different moment of the running
// service.
fillFirm(service.firm)
const app = new Hono().use(compress()).route('/', service.app).route('/', consoleRoutes(service))
const server = createServer(getRequestListener(app.fetch))
// Linking a phone yields just the function to call at its end, so it is wrapped as a socket's
// `closed`.
takeSockets(server, '/device', (send) => ({ closed: service.phones.link(send) }))
takeSockets(server, '/im', service.messaging.link)

/** Asks for the port alone, before there is anything to serve. */
const isTrial = process.argv.includes('--try')
// Added after the API and the control page, so those answer first and the app gets what is left.
if (process.argv.includes('--dev')) app.use(await sourceApp(server))
else if (!isTrial) app.use(etag(), builtApp())

server.on('error', (error: NodeJS.ErrnoException) => {
  console.error(
    error.code === 'EADDRINUSE' ? `Port ${port} is in use; choose another with PORT=…` : error.message,
  )
  process.exit(1)
})
server.listen(port, host, () => {
  if (isTrial) process.exit()
  // Reads the port from the server, not from `port`: PORT=0 lets the system choose one.
  const [address, ...others] = reachedAt().map(
    (name) => `http://${name}:${(server.address() as AddressInfo).port}`,
  )
  console.log(`
  Quillmora      ${address}${others.map((other) => `\n  on a phone     ${other}`).join('')}
  Control page   ${address}/_console

  Sign in with the password Firm2027 or the code 1234:
  13800000001    at once
  13800000002    once a trusted device agrees (control page)
  13800000003    with a choice of two law firms
  13800000004    is refused
`)
})

/** This machine's names, its own first. Another program may listen where "localhost" leads. */
function reachedAt() {
  if (host !== '0.0.0.0') return [host]
  const addresses = Object.values(networkInterfaces()).flatMap((own) => own ?? [])
  const others = addresses.filter(({ family, internal }) => family === 'IPv4' && !internal)
  return ['127.0.0.1', ...others.map(({ address }) => address)]
}

/** The app as built; files whose names change with their content never need to be asked for again. */
function builtApp() {
  return serveStatic({
    root: join(import.meta.dirname, '../dist'),
    onFound(_, context) {
      // The rest, such as index.html, may be kept but must be checked each time; etag() can then
      // answer that nothing has changed.
      const isHashed = context.req.path.startsWith('/assets/')
      context.header('cache-control', isHashed ? 'public, max-age=31536000, immutable' : 'no-cache')
    },
  })
}

/** The app from its sources, which reloads as they change. */
async function sourceApp(server: Server): Promise<MiddlewareHandler> {
  // Loaded only here, so the built app runs without Vite installed.
  const { createServer: createVite } = await import('vite')
  const vite = await createVite({
    plugins: [{ name: 'settings', config: readSettings }],
    server: { middlewareMode: true, hmr: { server } },
    appType: 'spa',
    // Servers side by side would take each other's prepared packages away.
    cacheDir: `node_modules/.vite/${port}`,
  })
  return async ({ env }) => {
    vite.middlewares(env.incoming, env.outgoing)
    // Vite writes to Node's response directly; this tells the adapter not to write a second one.
    return RESPONSE_ALREADY_SENT
  }
}
