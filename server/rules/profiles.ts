/*
 * Builds the profile pages of people from the firm's records. A shared part joins the colleague's
 * row with the law firm and its other branches; the lawyer's page adds ratings, clients and
 * bookable times, the plain user's page only pictures and whether it can be edited. Nothing is
 * stored: figures are counted anew on each call.
 */
import type { LawyerDetailRecord, UserDetailRecord } from '../../src/api/profile-record.ts'
import { host, refuse } from '../answer.ts'
import { listOf, ownRows, rowOf } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { Person } from '../records/people.ts'
import { branchOf, colleague } from './organisation.ts'

/** Whose profile or card is meant; those are for everybody. */
export const ownerOf = ({ people }: Firm, id: unknown): Person => rowOf(people, Number(id))

/** What the lawyer typed in has the code 0. */
export const expertiseOf = ({ options }: Firm, { expertise_names }: Person) =>
  expertise_names.map((name) => options.expertise.find((area) => area.name === name) ?? { code: 0, name })

/** The names of areas of practice that a form sends as codes or as records. */
export const expertiseNames = ({ options }: Firm, areas: unknown) =>
  listOf(areas).map((area) =>
    typeof area === 'object'
      ? String(Object(area).name)
      : (options.expertise.find(({ code }) => code === Number(area))?.name ?? refuse('该专长不存在')),
  )

export const lawfirmInformation = (firm: Firm, { lawfirm_id }: Person) => {
  const { name, ...lawfirm } = rowOf(firm.lawfirms, lawfirm_id)
  return { ...lawfirm, lawfirm_name: name }
}

function commonProfile(firm: Firm, person: Person) {
  // The head office is the branch of the firm's top department, the one without a pid, so each law
  // firm needs such a department. It is left out below by comparing records, which works because
  // branchOf returns the very object in firm.branches.
  const head = branchOf(
    firm,
    firm.departments.find(({ pid, lawfirm_id }) => !pid && lawfirm_id === person.lawfirm_id)!.id,
  )
  return {
    ...colleague(firm, person),
    lawfirm_information: lawfirmInformation(firm, person),
    branch_lawfirm: firm.branches
      .filter(
        (branch) => branch !== head && rowOf(firm.departments, branch.id).lawfirm_id === person.lawfirm_id,
      )
      .map(({ name, address, lng, lat }) => ({
        lawfirm_name: name,
        address,
        lng,
        lat,
      })),
  }
}

/** Also for colleagues who are no lawyers: some lists lead everybody to the same page. */
export function lawyerProfile(firm: Firm, person: Person): LawyerDetailRecord {
  // These three are taken out so that the spread below does not put them at the top level; only
  // the introduction comes back, inside index_info.
  const { team_pics, education_text, lawyer_introduce, ...profile } = rowOf(firm.profiles, person.id)
  const evaluations = ownRows(firm.evaluations, person)
  // Levels from 4 up count as good: levels 5, 4 and 2 give 2 of 3, shown as 67. Without
  // evaluations the level stays 0 instead of dividing by zero.
  const good = evaluations.filter(({ level }) => level >= 4).length
  const taken = [...firm.orders, ...firm.demands, ...firm.consultations].filter(
    ({ taker_id }) => taker_id === person.id,
  )
  // A client counts once however often he came: two orders and an evaluation by the same one give
  // 1.
  const customers = new Set([...taken, ...evaluations].map(({ client_id }) => client_id)).size
  return {
    ...commonProfile(firm, person),
    ...profile,
    duty_name_list: [person.duty_name],
    ip_location: branchOf(firm, person.department_id).province_city,
    evaluate_level: evaluations.length && Math.round((good / evaluations.length) * 100),
    response_time_unit: profile.response_time ? '分钟' : '',
    customer_count: customers,
    service_count: customers,
    time_list: ownRows(firm.orderTimes, person)
      .filter((time) => time.switch)
      .map(({ repeat_rule, start_end_time }) => ({
        repeat_rule_text: rowOf(firm.repeatRules, repeat_rule).name,
        start_end_time_text: start_end_time.join('-'),
      })),
    index_info: { lawyer_introduce, incident_list: expertiseOf(firm, person) },
    h5_url: `${host}/h5/lawyer-card.html?id=${person.id}`,
  }
}

/**
 * Compares the records themselves, not their ids, so a copy of either would make the profile
 * read-only.
 */
export const userProfile = (firm: Firm, me: Person, person: Person): UserDetailRecord => ({
  ...commonProfile(firm, person),
  is_editable: person === me,
  team_pics: rowOf(firm.profiles, person.id).team_pics,
})
