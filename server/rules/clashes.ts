/*
 * Finds other cases of the caller's law firm in which a party stands on the opposite side.
 * `clashOf` compares by name, grades the matches and lets the first stand for the whole result;
 * `hasClash` runs it over the parties of a case and stops at the first hit. Both rest on
 * `otherCases`, so revoked business doesn't count.
 */
import type { ClashingMatter, PartyKind, ProfitClashDetail } from '../../src/api/profit-clash-record.ts'
import { CASE_STATUS_ENUM, PROJECT_ROLE_TYPE_ENUM } from '../../src/api/case-enums.ts'
import { alike, rowOf } from '../area.ts'
import { caseRow, casesOf, clientIdsOf } from './cases.ts'
import { knownClients } from './clients.ts'
import type { Firm } from '../firm.ts'
import type { Case } from '../records/cases.ts'
import type { Person } from '../records/people.ts'

const actors: Record<PartyKind, string> = {
  mandator_client_ids: '委托人',
  client_ids: '当事人',
  opposite_client_ids: '对方当事人',
}
export const kinds = Object.keys(actors) as PartyKind[]

/** The cases of the caller's law firm that count, without the one that is being written. */
export const otherCases = (firm: Firm, me: Person, id: unknown) =>
  casesOf(firm, me).filter((each) => each.id !== Number(id) && each.status !== CASE_STATUS_ENUM.Revoked)

/**
 * Of several members with the role, the first in the team is named; with none the name is empty.
 */
export const memberName = ({ people }: Firm, { team }: Case, role: number) => {
  const member = team.find(({ roles }) => roles.includes(role))
  return member ? rowOf(people, member.admin_id).name : ''
}

/** Business in which the party stands on the other side; what is still open weighs more. */
export function clashOf(
  firm: Firm,
  me: Person,
  kind: PartyKind,
  partyId: unknown,
  ownCase: unknown,
): ProfitClashDetail {
  const party = rowOf(knownClients(firm, me), partyId)
  // One party may have been entered several times, so clients with a like name count too, even
  // those whom `knownClients` leaves out.
  const namesakes = firm.clients.filter(({ name }) => alike(name) === alike(party.name)).map(({ id }) => id)
  const isNamesake = (id: number) => namesakes.includes(id)
  const isOpposite = kind === 'opposite_client_ids'
  // An opponent is sought among the clients of other cases, a client among their opponents.
  const sideOf = (each: Case) => (isOpposite ? clientIdsOf(each) : each.opposite_client_ids)
  const list = otherCases(firm, me, ownCase)
    .filter((each) => sideOf(each).some(isNamesake))
    .map((each): ClashingMatter & { level: number } => {
      const { id, name, number, category_id, category_name, status_text } = caseRow(firm, me, each)
      // The lower number is the graver one, so the ascending sort below puts open cases first.
      const level = each.end_case_time ? 2 : 1
      const ownActor = each.mandator_ids.some(isNamesake) ? '委托人' : '当事人'
      const actor = isOpposite ? ownActor : '对方当事人'
      return {
        id,
        name,
        number,
        category_id,
        category_name,
        status_text,
        level,
        // Two records of one name may be two parties.
        level_name: `${sideOf(each).includes(party.id) ? '' : '疑似'}${level}级`,
        reason: `本所${level === 1 ? '正在办理' : '办理过'}的该业务中，${party.name}为${actor}`,
        actor,
        sponsor: memberName(firm, each, PROJECT_ROLE_TYPE_ENUM.LeadLawyer),
      }
    })
    .sort((one, other) => one.level - other.level)
  // One open and two ended matches give level 1 with the open one's reason. Without a match the
  // level is 0 and the reason empty.
  return {
    name: party.name,
    actor: actors[kind],
    level: list[0]?.level ?? 0,
    reason: list[0]?.reason ?? '',
    list,
  }
}

type Parties = Partial<Record<PartyKind, number[]>>

/** Whether other business speaks against one of the parties, beside those that were looked into before. */
export const hasClash = (firm: Firm, me: Person, parties: Parties, ownCase?: number, known: Parties = {}) =>
  kinds.some((kind) =>
    parties[kind]?.some(
      (id) => !known[kind]?.includes(id) && clashOf(firm, me, kind, id, ownCase).list.length > 0,
    ),
  )
