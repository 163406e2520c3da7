import type { Ref } from 'vue'
import { $api } from '@/api'
import type { Page } from '@/api/base'
import type { ApiCallResult } from '@/api/request'
import type { WalletFlowRecord } from '@/api/wallet-record'
import type { PasswordOptions } from '@/components/kx-password-popup/password-options'
import { ownKey } from '@/platform/storage'
import { showDialog } from '@/platform/system'
import { useWalletStore } from '@/store/modules/wallet'
import { useLostAnswer } from '@/utils/mixins/use-lost-answer'
import { unreachable, type SubmissionOptions } from '@/utils/mixins/use-submission'
import { cents, sum, yuan } from '@/utils/money'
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

/** Who gets how much; a withdrawal is the user's own. */
interface Share {
  id?: number
  money: number
}

/** A payment's own movements, one for each amount or one for all, the newest first; none when it has not arrived. */
function findMovements(now: Payments, before: Payments, amounts: number[]): WalletFlowRecord[] {
  const isNew = ({ id }: WalletFlowRecord) => before.rows.every((known) => known.id !== id)
  const pick = (wanted: number[]) => {
    const rest = now.rows.filter(isNew)
    const found = wanted.flatMap((amount) => {
      const index = rest.findIndex(({ money }) => cents(money) === -amount)
      return index < 0 ? [] : rest.splice(index, 1)
    })
    return found.length === wanted.length ? now.rows.filter((row) => found.includes(row)) : []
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
  let found: WalletFlowRecord[] = []
  const { submitting, prepare, send } = useLostAnswer(toast, {
    place: ownKey(['payment', type, operate, operate === 2 ? depart_id : branch_id].join('-')),
    look: (_shares: Share[]) =>
      $api.financial.water({
        ...(operate === 2 ? { operate, depart_id } : { operate, branch_id }),
        wallet_type: 0,
        type,
        page: 1,
        page_size: 100,
      }),
    hasArrived(now, before, shares) {
      found = findMovements(
        now,
        before!,
        shares.map(({ money }) => money),
      )
      return found.length > 0
    },
  })
  let asking = false

  /** Tells whether the password is being asked for. */
  async function ask(shares: Share[], question: PasswordOptions): Promise<boolean> {
    if (asking || submitting.value) return false
    asking = true
    toast.value?.open(busyToast('加载中'))
    const isKnown = await prepare(shares)
    asking = false
    toast.value?.close()
    if (isKnown) password.value?.open(question)
    else toast.value?.open({ content: unreachable })
    return isKnown
  }

  /** Nothing goes out when a former payment seems to have arrived; the user can then look at its movements. */
  function pay<T>(
    call: () => Promise<ApiCallResult<T>>,
    { arrived, ...options }: SubmissionOptions<T> & { arrived: (found: WalletFlowRecord[]) => void },
  ) {
    password.value?.close()
    return send(call, {
      leaves: true,
      ...options,
      confirm() {
        const spent = yuan(-sum(found.map(({ money }) => money)))
        return showDialog({
          title: '本次没有付款',
          content: `上次付款未收到结果，但钱包已于${found[0].create_time_text}支出${spent}。请核对明细，如需再付一笔，请重新提交。`,
          cancelText: '返回',
          confirmText: '查看明细',
        })
      },
      arrived: () => arrived(found),
    })
  }

  return { ask, pay, submitting }
}
