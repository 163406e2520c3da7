/*
 * Sends malformed input through one person's hands and checks that another's pages still open, or
 * that the input is refused at once. Calls go straight to the areas' handlers, without HTTP, so a
 * refusal shows up as a thrown error; messages go through a messaging link that plays a phone. All
 * tests share one firm, so what an earlier one stored is still there for the later ones.
 */
import { expect, test } from 'vitest'
import { joinAreas, type Area, type Body } from './area.ts'
import { readText } from './documents/read-text.ts'
import { fillFirm } from './firm.ts'
import { modulesIn } from './modules.ts'
import { createService } from './service.ts'

const { calls } = joinAreas(await modulesIn<Area>('areas'))
const { firm, messaging } = createService()
fillFirm(firm)

const [reader, colleague, stranger] = [1001, 1023, 2032]

/**
 * Signs the person in anew at each call, so any id among the firm's people will do. The body is
 * spread last and may replace the paging.
 */
function ask(id: number, path: string, body: Body = {}) {
  const session = { person_id: id, device_id: 0, im_user_sig: `sig-${id}` }
  firm.sessions.set(`token-${id}`, session)
  const me = firm.people.find((person) => person.id === id)!
  return calls[path]({ page: 1, page_size: 50, ...body }, { firm, messaging, me, session })
}

function write(payload: unknown, type = 'TIMTextElem', cloudCustomData?: unknown) {
  // Called for its side effect: it stores the session with the signature sig-2032, with which the
  // phone logs in below.
  ask(stranger, '/api/admin/mine')
  const answers: string[] = []
  const phone = messaging.link((answer) => answers.push(answer))
  const userSig = `sig-${stranger}`
  const login = { appId: process.env.VITE_SDK_APP_ID, userID: String(stranger), userSig }
  phone.received(JSON.stringify({ name: 'login', body: login }))
  const to = { to: String(reader), conversationType: 'C2C' }
  // A random ID keeps two letters with the same text apart.
  const letter = { ID: String(Math.random()), ...to, type, payload, cloudCustomData }
  phone.received(JSON.stringify({ id: 1, name: 'send', body: letter }))
  phone.closed()
  // Answers are collected while received() runs, so the last one belongs to the letter and not to
  // the login. A refusal comes back as text here; nothing is thrown.
  return answers.at(-1)
}

const meeting = {
  title: '例会',
  type: 2,
  start_time: '2031-02-11 09:00',
  duration_set: 60,
  admin_ids: [reader],
}
const invite = (more: Body) => ask(colleague, '/api/schedule/add_normal_app', { ...meeting, ...more })

const conversations = () => ask(reader, '/v1/im/api/dialog/list', { type: 'lawyer' })
function history(search = '') {
  // The dialog must exist by now, or taking its id throws. The cases that use this write a message
  // and open the list of conversations first.
  const { id } = firm.dialogs.find(({ account, peer }) => account === '1001' && peer === String(stranger))!
  return ask(reader, '/v1/im/api/chats/list', { id, search })
}
/**
 * Asks for the day after the meeting starts, not for the day itself.
 */
const calendar = () => ask(reader, '/api/schedule/get_list_for_app', { date: '2031-02-12' })
const reminders = () => ask(reader, '/api/schedule/get_unread_list')

const [{ id: task, schedule_id }] = firm.nodeTasks
const program = () => ask(reader, '/api/progress/get_project_node_list', { id: 5001, step_id: 11 })
/**
 * An object whose toString is no function: turning it into text or a number throws a TypeError,
 * wherever that happens.
 */
const remind_nodes = [{ type: 1, value: { toString: 1 } }]
/**
 * Returns a function, so the call is made inside its test and not while the table is being built.
 * The page is still opened afterwards, in case something was stored before the refusal.
 */
const refused = (send: () => unknown) => () => expect(send).toThrow()

// Each row names a page, sends something, and opens the page. Sends not wrapped in refused() have
// to go through without throwing: `repeat_set: 9` is accepted, and the calendar must cope with it.
test.each<[page: string, sent: () => unknown, page: () => unknown]>([
  ['list of messages', () => write({ text: 'hi', atUserList: 5 }), conversations],
  [
    'search in a chat',
    () => [write({ text: 5 }), write({ text: 'hi' }), conversations()],
    () => history('h'),
  ],
  [
    'history of a chat',
    () => write({ data: 'x', description: 'x', extension: 'login_device_confirm' }, 'TIMCustomElem'),
    () => [conversations(), history()],
  ],
  ['calendar', () => invite({ repeat_set: 9 }), calendar],
  ['list of reminders', () => invite({ remind_nodes: [null] }), reminders],
  ['list of reminders', refused(() => invite({ remind_nodes })), reminders],
  [
    'list of reminders',
    refused(() =>
      ask(reader, '/api/progress/edit_task', {
        id: task,
        name: '举证',
        start_time: '2031-02-11 09:00',
        end_time: '2031-02-12 09:00',
        remind_nodes,
      }),
    ),
    reminders,
  ],
  ['program of a case', refused(() => ask(reader, '/api/schedule/del', { id: schedule_id })), program],
])("nothing malformed closes a colleague's %s", (_, send, page) => {
  send()
  expect(page).not.toThrow()
})

/** Thousands of them would be too many for every reader. */
const nested = [[[[[]]]]]

// The second value goes beside the payload as the message's custom data. The last row has a proper
// payload, so there the refusal can only come from the nested lists next to it.
test.each<[payload: unknown, cloudCustomData?: unknown]>([
  [{ text: 5 }],
  [{ text: 'hi', atUserList: [5] }],
  [{ fileName: {} }],
  [{ description: null }],
  ['hi'],
  [{ text: 'hi', more: nested }],
  [{ text: 'hi' }, nested],
])('a message of %j is refused', (payload, cloudCustomData) =>
  expect(write(payload, 'TIMTextElem', cloudCustomData)).toContain('消息内容有误'),
)

test.each([
  { client_list: null, opposite_client_list: null },
  { client_list: 99, contact_list: 'x', receive_list: 5 },
])("a case with %j closes nobody's list of cases, and opens", async (lists) => {
  // Starts from the form of an existing case, so that only the replaced lists are malformed.
  // Without an id it is added as a new case, which then stands last in `firm.cases`.
  const form = (await ask(reader, '/api/project/edit_info', { id: 5001 })) as Body
  await ask(colleague, '/api/project/add', { ...form, ...lists, id: undefined, commit: 'save' })
  const { id } = firm.cases.at(-1)!
  expect(() => ask(reader, '/api/project/detail_for_app', { id })).not.toThrow()
  expect(() => ask(reader, '/api/project/get_finance_info', { id })).not.toThrow()
  // Takes no id: this list is not asked for by case, so one bad case could close it for everybody.
  expect(() => ask(reader, '/api/finance/get_receive_list_for_project')).not.toThrow()
})

test('a case opens whatever codes its form held', async () => {
  const form = (await ask(reader, '/api/project/edit_info', { id: 5001 })) as Record<string, Body[]>
  // Only the code in each row is changed; names and ids stay as the service gave them, so a
  // failure points to the code.
  const [admin_list, client_list] = [
    form.admin_list.map((member) => ({ ...member, mandate: 9 })),
    form.client_list.map((client) => ({ ...client, relation: 99 })),
  ]
  await ask(reader, '/api/project/add', { ...form, id: undefined, admin_list, client_list, commit: 'save' })
  const { id } = firm.cases.at(-1)!
  expect(() => ask(reader, '/api/project/detail_for_app', { id })).not.toThrow()
  expect(() => ask(reader, '/api/project/get_approve_base_info', { id })).not.toThrow()
})

// One span is too long by its end, nearly 8000 years after the start in 2031, the other by its
// duration alone. Both must be turned down before any days are compared.
test.each([{ end_time: '9999-12-31 09:00', duration_set: 0 }, { duration_set: 1_000_000_000 }])(
  'nobody is kept waiting while a schedule of %j is looked at',
  (span) => {
    const question = () => ask(colleague, '/api/schedule/check_time_clash', { ...meeting, ...span })
    expect(question).toThrow('日程不能超过十年')
  },
)

test('a text of nothing but signs is read at once', () => {
  // Builds the start of a ZIP entry by hand: a header of 30 bytes with its signature, the packed
  // size of 200,000 at offset 18, then name and content. The method stays 0, which means
  // uncompressed.
  const part = Buffer.from('word/document.xml')
  const content = Buffer.from('<'.repeat(200_000))
  const head = Buffer.alloc(30)
  head.write('PK\u0003\u0004')
  head.writeUInt32LE(content.length, 18)
  const start = performance.now()
  readText('x.docx', Buffer.concat([head, part, content]))
  // Only the time counts, not the text. Searching to the end anew from each sign would take some
  // 20 billion steps.
  expect(performance.now() - start).toBeLessThan(2000)
})
