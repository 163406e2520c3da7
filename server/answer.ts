import type { Context } from 'hono'

/**
 * Stands in the data for the address at which a phone reaches this server; every answer puts that phone's own
 * in its place.
 */
export const host = 'http://quillmora.invalid'

class Refusal extends Error {
  constructor(
    message: string,
    readonly code = 0,
  ) {
    super(message)
  }
}

/** Ends a call with a text for the user. */
export function refuse(message: string): never {
  throw new Refusal(message)
}

export function endLogin(): never {
  throw new Refusal('登录已失效，请重新登录', 401)
}

export class Answer<Data = unknown> {
  constructor(
    readonly data: Data,
    readonly fields: object,
  ) {}
}

/** An answer with further fields beside its `data`. */
export const answerWith = <Data>(fields: object, data: Data) => new Answer(data, fields)

/** The address at which a phone reaches this server; a proxy in front may speak https. */
export function originOf({ req }: Context) {
  const { origin } = new URL(req.url)
  return req.header('x-forwarded-proto') === 'https' ? origin.replace('http:', 'https:') : origin
}

/** Answers with what the handler gives, or with its refusal; a body that it cannot read is refused as well. */
export async function answer(context: Context, handle: () => unknown) {
  const text = JSON.stringify(await outcome(handle))
  return context.body(text.replaceAll(host, originOf(context)), 200, {
    'content-type': 'application/json',
  })
}

async function outcome(handle: () => unknown) {
  try {
    const given = await handle()
    const { data, fields } = given instanceof Answer ? given : new Answer(given, {})
    return { ...fields, code: 1, msg: '', data: data ?? null }
  } catch (error) {
    if (error instanceof Refusal) return { code: error.code, msg: error.message, data: null }
    console.error(error)
    return { code: 0, msg: '请求内容有误，请检查后重试', data: null }
  }
}
