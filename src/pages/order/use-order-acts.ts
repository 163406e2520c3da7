/*
 * Supplies the handlers of an order's buttons, keyed by action, and the state of the question
 * dialog they share. Taking, cancelling, appointing and finishing send their request through
 * `step`; the others open a page, a chat or the sheet of deliverables, after a withdrawal where a
 * case is under approval. Register, edit, cancel and consult read the order without a check, so it
 * must be loaded before they run.
 */
import { shallowRef, type Ref } from 'vue'
import { $api } from '@/api'
import type { OrderAction, ServiceOrderDetail } from '@/api/order-record'
import { useBadgeStore } from '@/store/modules/badge'
import { chatWith } from '@/utils/im-helper'
import { useCaseWithdrawal, withdrawalQuestion } from '@/utils/mixins/use-case-withdrawal'
import { useDelayed } from '@/utils/mixins/use-delayed'
import { useSubmission, type UploadList } from '@/utils/mixins/use-submission'
import { $navigateBack } from '@/utils/navigator'
import { successToast, type PageToast } from '@/utils/page-toast'
import { pickLawyer } from '@/utils/pick-people'
import { openCaseForm, openOrderPage, registerCase } from './order-links'
import { useOrderStep } from './use-order-step'

interface Question {
  title?: string
  content?: string
  cancelText?: string
  confirmText?: string
  showCancelButton?: boolean
}
interface OrderPage {
  order_id: number | string
  order: Readonly<Ref<ServiceOrderDetail | undefined>>
  load: () => Promise<unknown>
  toast: Readonly<Ref<PageToast | null>>
  /** Asks what `question` says. */
  dialog: Readonly<Ref<{ open(options: { content?: string; onOk?: () => unknown }): void } | null>>
  /** Where the deliverables are put together. */
  ending: Readonly<Ref<{ open(): void; close(how: { isDone: boolean }): void } | null>>
}

const rulesHint = {
  content: '请先同意Quillmora服务规范',
  icon: 'icon-a-error-warning-line1',
  duration: 1,
} as const

/** Nothing can be taken back any more. */
const noChoice = { showCancelButton: false, confirmText: '我知道了' }

/** What the buttons below an order do. */
export function useOrderActs({ order_id, order, load, toast, dialog, ending }: OrderPage) {
  const later = useDelayed()
  const { submit } = useSubmission(toast)
  const withdraw = useCaseWithdrawal(submit)

  /** What was asked for has arrived, so nothing is left to do in the sheet. */
  function finish() {
    ending.value?.close({ isDone: true })
    void load()
  }

  const { step } = useOrderStep(toast, finish)

  const question = shallowRef<Question>({})
  function ask(asked: Question, onOk?: () => unknown) {
    // The defaults come first, so a question names just what differs: noChoice hides the cancel
    // button and renames the other. The object is replaced whole, so no title is left over from
    // the question before.
    question.value = { showCancelButton: true, cancelText: '取消', confirmText: '确定', ...asked }
    dialog.value!.open({ content: asked.content, onOk })
  }

  const isAgreed = shallowRef(false)
  function take() {
    // Without consent to the rules no request goes out, and the hint is all that happens.
    if (!isAgreed.value) return toast.value!.open(rulesHint)
    return step(order_id, 'get', () => $api.order.getOrder({ order_id }), {
      done() {
        // Neither refresh is awaited, so the notice to the lawyer opens without delay.
        void useBadgeStore().updateWaitOrderCount()
        void load()
        ask({
          content: '接单后，您将与客户建立联系，请对接客户需求，及时进行案件登记并提供服务',
          ...noChoice,
        })
      },
      // The reason for the refusal is shown, and acknowledging it leads two pages back.
      onRefused: (content) => ask({ content, ...noChoice }, () => $navigateBack({ delta: 2 })),
    })
  }

  function edit() {
    const { project } = order.value!
    if (!project) return openOrderPage('/pages/im/pages/service-form', order_id)
    const openForm = () => openCaseForm({ editId: project.id })
    // A case with an approve_id has to be withdrawn before it can be edited, so the form is passed
    // to `withdraw` as what follows. Without one it opens directly.
    if (project.approve_id) ask(withdrawalQuestion('修改'), () => withdraw(project, openForm))
    else openForm()
  }

  function cancel() {
    const { project } = order.value!
    const send = () =>
      step(order_id, 'cancel', () => $api.order.cancel({ order_id }), {
        done() {
          toast.value!.open({ ...successToast('提交成功'), theme: 'large' })
          // The success toast comes first, and the order is loaded again 1000 ms later.
          later(load, 1000)
        },
      })
    const sendIfAllowed = async () => {
      // The withdrawal may have changed what is possible, so the order is loaded afresh and
      // cancelled only if its button_option still allows it.
      await load()
      if (order.value!.button_option.cancel) await send()
    }
    if (project?.approve_id) ask(withdrawalQuestion('取消'), () => withdraw(project, sendIfAllowed))
    else ask({ title: '确定取消订单？', content: '取消后，订单将关闭' }, send)
  }

  async function appoint() {
    const lawyer = await pickLawyer('指派')
    // The user may leave the picker without a choice, and then nothing is sent.
    if (!lawyer) return
    const send = () => $api.order.appoint({ id: order_id, admin_id: lawyer.id })
    await step(order_id, 'appoint', send, { busy: '指派中...', done: load })
  }

  function end(files: UploadList) {
    // Entries without an id are left out, so [{ id: 4 }, {}] gives [4]. A list component without
    // getFileList counts as empty.
    const doc_list = (files.getFileList?.() ?? []).flatMap(({ id }) => id ?? [])
    // Only an order with need_writ insists on deliverables; others may be finished with an empty
    // doc_list.
    if (order.value!.need_writ && !doc_list.length) return toast.value!.open({ content: '请上传交付物' })
    return step(order_id, 'end', () => $api.order.finish_order({ order_id, doc_list }), {
      uploads: [files],
      done: finish,
    })
  }

  // An action without an entry here has no handler, so the caller must expect undefined. `end` in
  // this table just opens the sheet; the request is sent by the separately returned `end`, which
  // takes the sheet's files.
  const acts: Partial<Record<OrderAction, () => unknown>> = {
    get: take,
    // The order is read at the tap, not when the table is built, since it may still be undefined
    // then.
    register: () => registerCase(order_id, order.value!.user),
    appoint,
    edit,
    cancel,
    cancel_get: () => openOrderPage('/pages/order/canncel-get-order', order_id),
    begin_refund: () => openOrderPage('/pages/order/deal-refund', order_id),
    end: () => ending.value!.open(),
    consult: () => chatWith(order.value!.user.id),
    deal_refund: () => openOrderPage('/pages/order/order-refund-info', order_id),
  }

  return { question, isAgreed, acts, end }
}
