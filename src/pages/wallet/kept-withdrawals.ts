import { ownKey, storage } from '@/platform/storage'

/** What is taken out by itself: the service tells nobody, so the phone keeps what it accepted. */
interface KeptWithdrawal {
  /** 1 off, 2 on. */
  switchStatus: number
  /** 1 all that is free, 2 the amount. */
  radioValue: number
  money: string
}

const keyOf = (branch: string | number) => ownKey(`withdrawal-${branch}`)

export const keptWithdrawal = (branch: string | number): KeptWithdrawal =>
  storage.get(keyOf(branch)) ?? { switchStatus: 1, radioValue: 1, money: '' }

export const keepWithdrawal = (branch: string | number, given: KeptWithdrawal) =>
  storage.set(keyOf(branch), given)
