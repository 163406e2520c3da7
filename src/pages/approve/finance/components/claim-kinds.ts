import { $api } from '@/api'
import { another, oneself } from './claim-form'

const { approve } = $api

/** In what a claim for money that was spent differs from asking for an advance. */
export const claimKinds = {
  reimburse: {
    title: '报销申请',
    type: 'normal_approve_reimburse',
    /** It names who bears the cost, where purchases stand, and the advances that it accounts for. */
    isClaim: true,
    payee: oneself,
    longestReason: 500,
    detail: approve.detailReimburseForApp,
    submit: approve.reimburse,
  },
  payout: {
    title: '预支申请',
    type: 'normal_approve_payout',
    isClaim: false,
    payee: another,
    longestReason: 100,
    detail: approve.detailPayoutForApp,
    submit: approve.payout,
  },
}
