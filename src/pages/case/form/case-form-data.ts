/*
 * Builds the empty head of a case form, and the parameters with which a conflict of interest is
 * looked for. `clashParams` takes whichever sections the form has and sends only parties with an
 * id; a name that was typed without choosing a client is left out. Bankruptcy differs in both
 * places.
 */
import type { CaseFormHead, LitigationSectionData, NonLitigationSectionData } from '@/api/case-form-record'
import type { ProfitClashCaseParams } from '@/api/profit-clash-record'
import { CATEGORY_ENUM, ENTRUST_TYPE_ENUM } from '@/api/case-enums'

/** A bankruptcy is never entrusted by a client, so its way has to be chosen. */
export const emptyHead = (category_id: number | null): CaseFormHead => ({
  category_id,
  category_ids: [],
  bid_type: category_id === CATEGORY_ENUM.BankruptcyAdministration ? null : ENTRUST_TYPE_ENUM.Entrust,
  nature: null,
  agent_name: '',
  case_level: [],
  is_norm: null,
  agent_admin_ids: [],
  remark: '',
})

interface Parties {
  litigation?: LitigationSectionData
  nonLitigation?: NonLitigationSectionData
}

interface Party {
  /**
   * Null until a client is chosen, and `named` then drops the row.
   */
  id: number | null
  name: string
  lawsuit_position?: number | null
}

/** The parties that are chosen already. */
const named = (parties: Party[]) =>
  parties.flatMap(({ id, name, lawsuit_position }) => (id ? { id, name, lawsuit_position } : []))

/** The case as a conflict of interest is looked for. */
export function clashParams(
  id: number | undefined,
  category_id: number | null,
  { litigation, nonLitigation }: Parties,
): ProfitClashCaseParams {
  // A bankruptcy sends its `client_list`, other non-litigation cases their `mandator_client_list`,
  // each under its own name.
  const isBankruptcy = category_id === CATEGORY_ENUM.BankruptcyAdministration
  // Without a litigation section these go out empty, while its lists of parties are not sent at
  // all.
  const { category_ids = [], agency_steps = [], current_step = null } = litigation ?? {}
  return {
    id,
    category_id,
    category_ids,
    agency_steps,
    current_step,
    ...(litigation && {
      mandator_client_list: named(litigation.mandator_client_list),
      client_list: named(litigation.client_list),
      opposite_client_list: named(litigation.opposite_client_list),
    }),
    ...(nonLitigation && {
      [isBankruptcy ? 'client_list' : 'mandator_client_list']: named(
        isBankruptcy ? nonLitigation.client_list : nonLitigation.mandator_client_list,
      ),
      opposite_client_list: named(nonLitigation.opposite_client_list),
    }),
  }
}
