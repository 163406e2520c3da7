import type { Server } from 'node:http'
import { WebSocketServer } from 'ws'
import { host } from './answer.ts'

export type Send = (message: string) => void

interface Line {
  received?: Send
  closed: () => void
}

/** Takes the phones' sockets at a path, which only the app's own pages may open. */
export function takeSockets(server: Server, path: string, open: (send: Send) => Line) {
  const sockets = new WebSocketServer({ noServer: true })
  server.on('upgrade', (request, socket, head) => {
    if (request.url?.split('?', 1)[0] !== path) return
    const { origin = '' } = request.headers
    // A proxy in front may speak https.
    if (origin.replace(/^https?:\/\//, '') !== request.headers.host) return socket.destroy()
    sockets.handleUpgrade(request, socket, head, (phone) => {
      const { received, closed } = open((message) => phone.send(message.replaceAll(host, origin)))
      phone.on('message', (message) => {
        try {
          received?.(String(message).replaceAll(origin, host))
        } catch (error) {
          phone.emit('error', error)
        }
      })
      phone.on('close', closed)
      phone.on('error', console.error)
    })
  })
}
