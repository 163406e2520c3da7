import type { FlowType } from './flow-types'

const loan = 10

export const prepaidLook = (type?: number): FlowType['look'] =>
  type === loan ? ['icon-ri-hand-coin-line', 'orange'] : ['icon-ri-wallet-3-line', 'green']

/** What is to be paid or accounted for stands out. */
export const stateColour = (pay_status: number) =>
  ({ 1: 'var(--red)', 11: 'var(--orange-text)', 12: 'var(--orange-text)' })[pay_status]
