import { setTimeout as sleep } from 'node:timers/promises'
import type { Context, MiddlewareHandler, Next } from 'hono'
import { answer, endLogin, refuse } from './answer.ts'

/** What becomes of every call in each mode of the server. */
const modes = {
  normal: (_: Context, next: Next) => next(),
  async slow(_: Context, next: Next) {
    await sleep(3000)
    await next()
  },
  failing: (context: Context) => context.text('Internal Server Error', 500),
  dropped(context: Context): Response {
    context.env?.incoming?.socket.destroy()
    return Response.error()
  },
  /** Does everything, and nobody hears of it. */
  async unheard(context: Context, next: Next) {
    await next()
    // Or the former answer's parts would come along.
    context.res = undefined
    context.res = modes.dropped(context)
  },
  refusing: (context: Context) => answer(context, () => refuse('服务繁忙，请稍后再试')),
  nonsense: (context: Context) => context.html('<h1>502 Bad Gateway</h1>'),
}

export type Mode = keyof typeof modes

/** In bytes a second, some ten seconds for the largest attachment. */
const slowSpeed = 1024 * 1024

/** What becomes of every upload. */
const uploadModes = {
  normal: (_: Context, next: Next) => next(),
  async slow({ req }: Context, next: Next) {
    const slowly = new TransformStream<Uint8Array, Uint8Array>({
      async transform(piece, controller) {
        await sleep((piece.length / slowSpeed) * 1000)
        controller.enqueue(piece)
      },
    })
    req.raw = new Request(req.raw, { body: req.raw.body?.pipeThrough(slowly), duplex: 'half' } as RequestInit)
    await next()
  },
  async refusing(context: Context) {
    await context.req.arrayBuffer()
    return answer(context, () => refuse('文件不符合要求'))
  },
}

export type UploadMode = keyof typeof uploadModes

export interface Disturbance {
  mode: Mode
  uploads: UploadMode
  /** The next call learns that its login is over. */
  endsLogin: boolean
  /** What becomes of the assistant's next answer, if it is not to come whole. */
  nextAnswer?: 'failed' | 'broken'
}

export const disturb =
  (disturbance: Disturbance): MiddlewareHandler =>
  async (context, next) => {
    if (!disturbance.endsLogin) return modes[disturbance.mode](context, next)
    disturbance.endsLogin = false
    return answer(context, endLogin)
  }

export const disturbUploads =
  (disturbance: Disturbance): MiddlewareHandler =>
  (context, next) =>
    uploadModes[disturbance.uploads](context, next)
