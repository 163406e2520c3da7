import { storage, withdrawalsKey } from '@/platform/storage'
import { getUserInfo } from '@/utils/userInfo'

/** What is taken out by itself: the service tells nobody, so the phone keeps what it accepted. */
interface KeptWithdrawal {
  /** 1 off, 2 on. */
  switchStatus: number
  /** 1 all that is free, 2 the amount. */
  radioValue: number
  money: string
}

const all = () => storage.get<Record<string, KeptWithdrawal>>(withdrawalsKey) ?? {}
const placeOf = (branch: string | number) => `${getUserInfo()?.id}-${branch}`

export const keptWithdrawal = (branch: string | number): KeptWithdrawal =>
  all()[placeOf(branch)] ?? { switchStatus: 1, radioValue: 1, money: '' }

export const keepWithdrawal = (branch: string | number, given: KeptWithdrawal) =>
  storage.set(withdrawalsKey, { ...all(), [placeOf(branch)]: { ...given } })
