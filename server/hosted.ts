import { join } from 'node:path'
import { serveStatic } from '@hono/node-server/serve-static'
import { Hono } from 'hono'

const root = join(import.meta.dirname, 'hosted')

/** The web pages that the service hosts; an address without a page of its own tells what would stand there. */
export function hostedRoutes() {
  return new Hono()
    .get('/h5/*', serveStatic({ root, rewriteRequestPath: (path) => path.replace('/h5', '') }))
    .on('GET', ['/h5/*', '/index/*'], serveStatic({ path: join(root, 'index.html') }))
}
