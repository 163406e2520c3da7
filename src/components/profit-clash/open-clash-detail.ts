/*
 * Opens the conflict detail page with both groups of parameters packed into its address; either
 * group may be partial, so a caller passes what it has.
 */
import type { ProfitClashCaseParams, ProfitClashTipSet } from '@/api/profit-clash-record'
import { pageUrl } from '@/platform/pages'
import { $navigateTo } from '@/utils/navigator'

export interface ClashDetailParams {
  clientParams: Partial<ProfitClashTipSet>
  caseFormParams: Partial<ProfitClashCaseParams>
}

/** Opens what speaks against the parties of a case. */
export const openClashDetail = (params: ClashDetailParams) =>
  $navigateTo({ url: pageUrl('/pages/case/pages/profit-clash-detail/profit-clash-detail', params) })
