/*
 * Turns a case's record into labelled rows and into groups of parties. `isBankruptcy` decides the
 * labels, which `partyGroups` joins with the parties, and `infoRows` adds the parties' rows only
 * for a bankruptcy. A list missing from the record counts as empty.
 */
import type { CaseBaseInfo, CaseParty } from '@/api/case-record'
import { CATEGORY_ENUM } from '@/api/case-enums'

/** A text, or texts that stand as tags. */
type InfoRow = [label: string, value: string | string[]]

/**
 * Compared with the first entry of `category_ids` only, and only once the case is known to be a
 * bankruptcy.
 */
const compulsoryLiquidation = 2447

export const isBankruptcy = ({ category_id }: CaseBaseInfo) =>
  category_id === CATEGORY_ENUM.BankruptcyAdministration

function partyLabels(info: CaseBaseInfo) {
  if (!isBankruptcy(info)) return { clients: '当事人', opposites: '其他当事人' }
  const opposites = info.category_ids?.[0] === compulsoryLiquidation ? '清算义务人' : '债权人'
  return { clients: '破产公司', opposites }
}

/** The parties of a case under their labels. */
export function partyGroups(info: CaseBaseInfo) {
  const { clients, opposites } = partyLabels(info)
  return {
    mandators: { label: '委托人', parties: info.mandator_client_list ?? [] },
    clients: { label: clients, parties: info.client_list ?? [] },
    opposites: { label: opposites, parties: info.opposite_client_list ?? [] },
  }
}

/**
 * With a relation the name reads like 青檐建材（其他）, without one it stands alone.
 */
const nameOf = ({ name, relation, relation_text }: CaseParty) =>
  relation ? `${name}（${relation_text}）` : name

function bankruptcyRows(info: CaseBaseInfo): InfoRow[] {
  const { clients, opposites } = partyGroups(info)
  // Without opposites this is an empty text and their row is left out, whereas the company's row
  // stays even when empty.
  const names = opposites.parties.map(({ name }) => name).join('、')
  return [
    [clients.label, clients.parties.map(nameOf).join('、')],
    ...(names ? [[opposites.label, names] satisfies InfoRow] : []),
  ]
}

export function infoRows(info: CaseBaseInfo): InfoRow[] {
  const given: [string, string | null | undefined][] = [
    ['登记日期', info.accept_time],
    ['委托类型', info.bid_type_text],
    ['指派机构', info.agent_name],
    ['案由', info.category_list],
    ['立案日期', info.register_time],
    ['收案日期', info.start_case_time],
    ['事由', info.content],
    ['服务范围', info.start_end_time?.join(' 至 ')],
    ['委托方联系人', info.mandator_contact_client_name],
    ['联系地址', info.address],
    ['电子邮箱', info.email],
  ]
  // These need content: an empty text or an empty list has length 0 and gets no row. 服务范围 can
  // therefore appear twice, once as a period and once as tags.
  const filled: [string, string | string[] | undefined][] = [
    ['服务范围', info.agency_step_list],
    ['当前阶段', info.current_step_text],
    ['监管标签', info.case_level_list],
    ['备注', info.contract_remark],
    ['案件介绍', info.digest],
  ]
  return [
    // An empty text still has its row.
    ...given.filter((row): row is [string, string] => typeof row[1] === 'string'),
    ...(isBankruptcy(info) ? bankruptcyRows(info) : []),
    ...filled.filter((row): row is InfoRow => Boolean(row[1]?.length)),
  ]
}
