import dayjs from 'dayjs'
import { listOf, paged, rowOf, searched, type Body, type Calls } from '../area.ts'
import type { Firm } from '../firm.ts'
import { roles, type Case } from '../seed/cases.ts'
import type { Person } from '../seed/people.ts'

const roleTabs = [
  { id: 0, label: '全部' },
  { id: roles.lead, label: '主办' },
  { id: roles.coCounsel, label: '协办' },
  { id: roles.contractor, label: '承揽' },
]

const times = ['accept_time', 'register_time', 'end_case_time', 'archive_time'] as const
const adviser = 49
const [registered, accepted, filed, ended, archived] = [2, 12, 21, 42, 52]

const hasRole = ({ team }: Case, me: Person, role: unknown) =>
  team.some(({ admin_id, roles }) => admin_id === me.id && (!Number(role) || roles.includes(Number(role))))

/** Whether one of the codes was asked for, or none at all. */
function isAsked(asked: unknown, own: number[]) {
  const codes = listOf(asked).map(Number)
  return !codes.length || own.some((code) => codes.includes(code))
}

/** The caller's cases after all filters but the role, newest first. */
function myCases(firm: Firm, me: Person, query: Body) {
  const time = times.find((each) => each === query.time_type) ?? 'accept_time'
  const [from, to] = listOf(query.start_end_time).map(String)
  const group = firm.options[`${query.status_code}_status`]
  const cases = firm.cases.filter((each) => {
    const clients = firm.clients.filter(({ id }) => each.client_ids.includes(id))
    return (
      hasRole(each, me, 0) &&
      (!group || group.some(({ code }) => code === each.status)) &&
      (!Number(query.status) || each.status === Number(query.status)) &&
      (!Number(query.category_id) || each.category_id === Number(query.category_id)) &&
      (!from || (each[time] >= from && each[time] <= to)) &&
      isAsked(query.category_ids, each.category_ids) &&
      isAsked(
        query.industry,
        clients.map(({ industry }) => industry),
      ) &&
      isAsked(
        query.ownership_text,
        clients.map(({ ownership_text }) => ownership_text),
      )
    )
  })
  return searched(cases, query.search, ({ name, number }) => [name, number]).sort((one, other) =>
    other[time].localeCompare(one[time]),
  )
}

const countedTabs = (cases: Case[], me: Person) =>
  roleTabs.map((tab) => ({ ...tab, total: cases.filter((each) => hasRole(each, me, tab.id)).length }))

const isStarred = ({ stars }: Firm, me: Person, { id }: Case) => !!stars.get(me.id)?.has(id)

function caseRow(firm: Firm, me: Person, each: Case) {
  const { id, name, number, category_id, status, is_cleared, is_batch, complete, archive_time } = each
  const isActive = status === accepted || status === filed
  const lead = each.team.find(({ roles: own }) => own.includes(roles.lead))
  const expire_day = dayjs(each.start_end_time[1]).diff(dayjs(), 'day')
  return {
    id,
    name,
    number,
    category_id,
    category_name: nameOf(firm, ['case_type'], category_id),
    sponsor: firm.people.find((person) => person.id === lead?.admin_id)?.name ?? '',
    status,
    status_text: nameOf(firm, ['registered_status', 'end_status', 'archive_status'], status),
    is_cleared,
    is_batch,
    is_star: isStarred(firm, me, each) ? 1 : 0,
    complete,
    show_complete: category_id !== adviser,
    expire_day,
    show_expire_day: category_id === adviser && isActive,
    date: each.accept_time,
    archive_time,
    button_option: {
      edit: status === registered,
      delete: status === registered,
      change: isActive,
      end_step: status === filed,
      ...(isActive && { end: status === accepted || complete > 60 }),
      renewal: category_id === adviser && isActive,
      archive: status === ended,
      online_borrow: status === archived,
      office_borrow: status === archived,
    },
  }
}

const nameOf = ({ options }: Firm, lists: string[], code: number) =>
  lists.flatMap((list) => options[list]).find((option) => option.code === code)?.name ?? ''

export const calls: Calls = {
  '/api/project/get_option_list': (_, { firm }) => ({
    case_level_list: firm.caseLevels,
    industry: firm.options.industry,
    ownership_text: firm.options.ownership_text,
  }),

  '/api/project/get_member_option': (_, { firm }) => ({
    project_role_list: firm.options.project_role_list,
    mandate_list: firm.options.mandate_list,
  }),

  '/api/project/get_role_tab': (body, { firm, me }) => countedTabs(myCases(firm, me, body), me),
  '/api/project/get_sub_total_for_app': (body, { firm, me }) =>
    countedTabs(myCases(firm, me, { ...body, status_code: 'registered' }), me),

  '/api/project/get_list_for_app'(body, { firm, me }) {
    const cases = myCases(firm, me, body).filter((each) => hasRole(each, me, body.role_list))
    return paged(
      cases.map((each) => caseRow(firm, me, each)),
      body,
    )
  },
  '/api/project/get_star_list'(body, { firm, me }) {
    const cases = myCases(firm, me, body).filter((each) => isStarred(firm, me, each))
    return paged(
      cases.map((each) => caseRow(firm, me, each)),
      body,
    )
  },
  '/api/project/set_star'({ id, is_star }, { firm, me }) {
    const stars = firm.stars.get(me.id) ?? new Set()
    firm.stars.set(me.id, stars)
    if (Number(is_star)) stars.add(rowOf(firm.cases, id).id)
    else stars.delete(Number(id))
  },
  '/api/common/get_project_option': (body, { firm, me }) =>
    paged(
      myCases(firm, me, { search: body.search }).map((each) => caseRow(firm, me, each)),
      body,
    ).rows,
}
