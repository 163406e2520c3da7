/*
 * Serves the lists of choices for the case form, its members and its categories from the firm's
 * data. An unknown pid or category_id gives an empty list instead of an error.
 */
import type { CaseFormOptions } from '../../src/api/case-form-record.ts'
import { PAY_MODE_TYPE_ENUM } from '../../src/api/case-enums.ts'
import type { Calls } from '../area.ts'
import { allCauses, optionLists } from '../rules/options.ts'

/**
 * The keys after the spread replace those of the same name in caseFormOptions. Online is left out
 * of pay_mode unless is_from_order is truthy; filter builds a new array, so the firm's own list
 * stays whole.
 */
export const calls: Calls = {
  '/api/project/get_option_list': ({ is_from_order }, { firm }): CaseFormOptions => ({
    ...firm.caseFormOptions,
    pay_mode: firm.caseFormOptions.pay_mode.filter(
      ({ value }) => is_from_order || value !== PAY_MODE_TYPE_ENUM.Online,
    ),
    case_level_list: firm.caseLevels,
    industry: firm.options.industry,
    ownership_text: firm.options.ownership_text,
    allot_status: firm.options.allot_status,
  }),
  '/api/project/get_member_option': (_, { firm }) => ({
    project_role_list: firm.options.project_role_list,
    mandate_list: firm.options.mandate_list,
  }),

  '/api/project/get_category_option': ({ pid }, { firm }) => firm.causes[Number(pid)] ?? [],
  '/api/project/get_all_category_option': (_, { firm }) => ({
    children: allCauses(firm),
  }),
  '/api/project/get_option_list_by_category': ({ category_id }, { firm }) => ({
    agency_step_list: firm.agencySteps[Number(category_id)] ?? [],
  }),
  '/api/project/select_config': ({ keys }, { firm }) => optionLists(firm, keys),
}
