import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { Hono } from 'hono'
import { originOf } from './answer.ts'
import { modulesIn } from './modules.ts'
import type { Service } from './service.ts'

/** One thing that the control page makes happen. */
export interface Action {
  group: '服务器' | '登录' | '手机' | '聊天'
  title: string
  note: string
  /** What is to be chosen first, with the options by value. */
  fields?: Record<
    string,
    { label: string; options: Record<string, string>; chosen?(service: Service): string }
  >
  /** May give a text for the page when nothing happened. */
  run(service: Service, chosen: Record<string, string>): string | void
}

const modules = await modulesIn<{ default: Action }>('actions')
const actions = new Map(Object.entries(modules).map(([name, module]) => [name, module.default]))

/** The control page, which raises what comes to a phone from outside. */
export function consoleRoutes(service: Service) {
  const state = () => ({
    phones: service.phones.count(),
    actions: [...actions].map(([name, { group, title, note, fields = {} }]) => ({
      name,
      group,
      title,
      note,
      fields: Object.entries(fields).map(([name, field]) => ({
        ...field,
        name,
        chosen: field.chosen?.(service),
      })),
    })),
  })
  return new Hono()
    .get('/_console', (context) =>
      context.html(readFileSync(join(import.meta.dirname, 'console.html'), 'utf8')),
    )
    .get('/_console/actions', (context) => context.json(state()))
    .post('/_console/actions/:name', async (context) => {
      const { req } = context
      if (req.header('origin') !== originOf(context)) return context.text('Forbidden', 403)
      const chosen = await req.json()
      const action = actions.get(req.param('name'))
      const isComplete = Object.entries(action?.fields ?? {}).every(([name, { options }]) =>
        Object.hasOwn(options, chosen[name]),
      )
      if (!action || !isComplete) return context.notFound()
      return context.json({ message: action.run(service, chosen) ?? '已生效', ...state() })
    })
}
