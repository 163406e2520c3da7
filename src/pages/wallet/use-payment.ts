import type { Ref } from 'vue'
import { $api } from '@/api'
import type { Page } from '@/api/base'
import { answerOf, type ApiCallResult } from '@/api/request'
import type { WalletFlowRecord } from '@/api/wallet-record'
import type { PasswordOptions } from '@/components/kx-password-popup/password-options'
import { on } from '@/platform/bus'
import { useWalletStore } from '@/store/modules/wallet'
import { unreachable, useSubmission, type SubmissionOptions } from '@/utils/mixins/use-submission'
import { busyToast, type StepToast } from '@/utils/page-toast'

type Payments = Page<WalletFlowRecord>

interface PasswordEntry {
  open(options: PasswordOptions): void
  close(): void
}

interface Source {
  type: number
  operate: number
  depart_id?: number | ''
  branch_id: number | ''
}

interface Payment {
  /** The wallet's newest movements before it. */
  before: Payments
  /** What each one gets. */
  amounts: number[]
}

/** The payments without an answer, by wallet and type. A page that is left must not forget them. */
const unanswered = new Map<string, Payment>()
on('login-ended', () => unanswered.clear())

const cents = (amount: number) => Math.round(amount * 100)

/** The payment's own movements, one for each amount or one for all; none when it has not arrived. */
function findMovements(now: Payments, { before, amounts }: Payment): WalletFlowRecord[] {
  const isNew = ({ id }: WalletFlowRecord) => before.rows.every((known) => known.id !== id)
  const pick = (wanted: number[]) => {
    const rest = now.rows.filter(isNew)
    const found = wanted.flatMap((amount) => {
      const index = rest.findIndex(({ money }) => cents(money) === -amount)
      return index < 0 ? [] : rest.splice(index, 1)
    })
    return found.length === wanted.length ? found : []
  }
  const each = amounts.map(cents)
  const found = pick(each)
  return found.length ? found : pick([each.reduce((sum, amount) => sum + amount, 0)])
}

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
  { type, operate, depart_id, branch_id }: Source,
) {
  const key = [type, operate, operate === 2 ? depart_id : branch_id].join()
  const { submitting, submit } = useSubmission(toast)
  let before: Payments | undefined
  let asking = false

  const look = () =>
    $api.financial.water({
      ...(operate === 2 ? { operate, depart_id } : { operate, branch_id }),
      wallet_type: 0,
      type,
      page: 1,
      page_size: 100,
    })

  async function ask(question: PasswordOptions) {
    if (asking || submitting.value) return
    asking = true
    toast.value?.open(busyToast('加载中'))
    before = await answerOf(look()).catch(() => undefined)
    asking = false
    toast.value?.close()
    if (before) password.value?.open(question)
    else toast.value?.open({ content: unreachable })
  }

  /** When a former payment had arrived after all, its movements are handed over in place of this one. */
  function pay<T>(
    amounts: number[],
    call: () => Promise<ApiCallResult<T>>,
    { arrived, ...options }: SubmissionOptions<T> & { arrived: (found: WalletFlowRecord[]) => void },
  ) {
    password.value?.close()
    const deliver = (known: Payments) => {
      const callOnce = async () => {
        unanswered.set(key, { before: known, amounts })
        const answer = await call()
        if (answer[1]?.data.code !== undefined) unanswered.delete(key)
        return answer
      }
      return submit(callOnce, { leaves: true, ...options })
    }
    const former = unanswered.get(key)
    if (!former) return deliver(before!)
    let found: WalletFlowRecord[] = []
    return submit(look, {
      leaves: (now) => (found = findMovements(now, former)).length > 0,
      done(now) {
        if (!found.length) return deliver(now)
        unanswered.delete(key)
        arrived(found)
      },
    })
  }

  return { ask, pay, submitting }
}
