import type { Ref } from 'vue'
import { $api } from '@/api'
import type { Page } from '@/api/base'
import type { ApiCallResult } from '@/api/request'
import type { WalletFlowRecord } from '@/api/wallet-record'
import type { PasswordOptions } from '@/components/kx-password-popup/password-options'
import { useWalletStore } from '@/store/modules/wallet'
import { useLostAnswer } from '@/utils/mixins/use-lost-answer'
import { unreachable, type SubmissionOptions } from '@/utils/mixins/use-submission'
import { busyToast, type StepToast } from '@/utils/page-toast'

type Payments = Page<WalletFlowRecord>

interface PasswordEntry {
  open(options: PasswordOptions): void
  close(): void
}

const cents = (amounts: number[]) => amounts.reduce((sum, amount) => sum + Math.round(amount * 100), 0)

/** What went out since then. */
const newOnes = (now: Payments, before: Payments) =>
  now.rows.filter(({ id }) => before.rows.every((known) => known.id !== id))

/** From which wallet is paid: a department's or the own one in a branch. */
export function payingWallet() {
  const { currentWalletType, departmentId, branchId } = useWalletStore()
  return {
    operate: currentWalletType === 'departmental' ? 2 : 3,
    depart_id: departmentId,
    branch_id: branchId,
  }
}

/**
 * Makes a payment of one type once, under the trade password. Without knowing the wallet's newest movements nothing is
 * paid: only they tell whether a payment went out whose answer was lost.
 */
export function usePayment(
  toast: Readonly<Ref<StepToast | null>>,
  password: Readonly<Ref<PasswordEntry | null>>,
  { type, ...wallet }: { type: number; operate: number; depart_id?: number | ''; branch_id: number | '' },
) {
  let paid = 0
  let found: WalletFlowRecord[] = []
  const { submitting, prepare, send } = useLostAnswer<Payments, typeof wallet>(toast, {
    look: ({ operate, depart_id, branch_id }) =>
      $api.financial.water({
        ...(operate === 2 ? { operate, depart_id } : { operate, branch_id }),
        wallet_type: 0,
        type,
        page: 1,
        page_size: 100,
      }),
    hasArrived(now, before) {
      found = newOnes(now, before!)
      return cents(found.map(({ money }) => money)) === -cents([paid])
    },
  })
  let asking = false

  async function ask(question: PasswordOptions) {
    if (asking || submitting.value) return
    asking = true
    toast.value?.open(busyToast('加载中'))
    const isKnown = await prepare(wallet)
    asking = false
    toast.value?.close()
    if (isKnown) password.value?.open(question)
    else toast.value?.open({ content: unreachable })
  }

  /** When a former payment had arrived after all, its movements are handed over in place of this one. */
  function pay<T>(
    amount: number,
    call: () => Promise<ApiCallResult<T>>,
    { arrived, ...options }: SubmissionOptions<T> & { arrived: (found: WalletFlowRecord[]) => void },
  ) {
    password.value?.close()
    const callOnce = () => {
      paid = amount
      return call()
    }
    return send(callOnce, { leaves: true, ...options, arrived: () => arrived(found) })
  }

  return { ask, pay, submitting }
}
