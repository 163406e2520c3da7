/*
 * Decides where a filled-in case goes: as a change to the page that asked for it, as an edit of a
 * stored record, as an answer to a picker, as a new order or as a new case. submitCase chooses the
 * way. Changes, edits and questions go through send. New records go through store, which first
 * makes sure that the existing cases with the same parties were looked up, so that a repeat after
 * a lost answer can tell whether the earlier attempt arrived.
 */
import { computed, watch, type Ref } from 'vue'
import { $api } from '@/api'
import type { PreparedChange } from '@/api/case-changes-record'
import type { CaseFormData, FilledCase } from '@/api/case-form-record'
import { asSubmission } from '@/api/open-submission'
import type { ProfitClashCaseParams, RepeatCaseRow } from '@/api/profit-clash-record'
import type { ApiCallResult } from '@/api/request'
import { emit } from '@/platform/bus'
import { answerPicker } from '@/platform/pages'
import { useLostAnswer } from '@/utils/mixins/use-lost-answer'
import { unreachable, uploadsAreDone, useSubmission } from '@/utils/mixins/use-submission'
import { $navigateBack } from '@/utils/navigator'
import type { StepToast } from '@/utils/page-toast'
import { fakeSleep } from '@/utils/plain'
import { storedId, type CaseFormParams } from './case-form-params'
import { idsOf } from './components/parties'

declare module '@/platform/bus' {
  interface AppEvents {
    ORDER_CREATE_SUCCESS: void
  }
}

interface Form {
  /** The whole record, with the files themselves. */
  getFormData(commit: CaseFormData['commit']): FilledCase
  /**
   * A section that is not there may stand in the list as null.
   */
  uploads(): ({ isAllTaskUploadCompleted(): boolean } | null)[]
  /** Runs before anything goes out. */
  prepare(): Promise<void>
  caseParams(): ProfitClashCaseParams
  changeRefundData(): PreparedChange['changeRefundData']
  touchesContract(): boolean
  /** Asks whether the parties may engage the firm, where that is not clear. */
  confirmMandate(next: () => void): void
  showRepeated(listData: RepeatCaseRow[], onOk: () => void): void
  leave(): void
}

/** A check that the server refuses holds nothing up. */
async function unlessRefused(
  check: Promise<ApiCallResult<RepeatCaseRow[]>>,
  tell?: (msg: string) => Promise<void>,
): Promise<ApiCallResult<RepeatCaseRow[]>> {
  // A failed call is passed on as a failure and code 1 goes through as it is. Another code is
  // told, where tell is given, and then counts as a success without rows.
  const [failure, response] = await check
  if (failure) return [failure]
  if (response.data.code === 1) return [null, response]
  await tell?.(response.data.msg)
  return [null, { ...response, data: { ...response.data, code: 1, data: [] } }]
}

/** Sends a filled-in case where its page was opened for. */
export function useCaseSubmission(
  toast: Readonly<Ref<StepToast | null>>,
  params: CaseFormParams,
  form: Form,
) {
  const { submitting: isSending, submit } = useSubmission(toast)
  const { isChange, editId, emitName, fromOrder, order_id, user_id, service_id, item_id, price } = params
  const id = storedId(params)

  /** The server keeps the files by their addresses and ids. */
  function sentData(commit: CaseFormData['commit']): CaseFormData {
    const { contract_info, attachments_info, ...data } = form.getFormData(commit)
    return data
  }

  /** A new case shows among those with the same parties. */
  const {
    submitting: isStoring,
    prepare,
    send: sendOnce,
  } = useLostAnswer(toast, {
    // The argument is not used: the look asks with the whole record as it stands at that moment.
    look: (_parties: string) => unlessRefused($api.project.getRepeatCaseList(sentData('accept'))),
    // With cases 3 and 5 before and 3, 5 and 8 now, id 8 is new, so the case has arrived. Without
    // an earlier list the answer is no.
    hasArrived: (now, before) => !!before && now.some(({ id }) => !before.some((former) => former.id === id)),
  })
  // Category and party ids as one string, so that a change in them can be noticed. It is empty
  // while no party is named, and then nothing is looked up.
  const parties = () => {
    const {
      category_id,
      client_list = [],
      mandator_client_list = [],
      opposite_client_list = [],
    } = form.caseParams()
    const ids = [client_list, mandator_client_list, opposite_client_list].map(idsOf)
    return ids.flat().length ? JSON.stringify([category_id, ...ids]) : ''
  }
  // A change, a stored record and an answer to a picker create nothing here, so they need no look
  // beforehand.
  const isNew = !isChange && !id && !emitName
  // The latest look, shared by the watcher and store; store looks again if it is missing or gave
  // false.
  let known: Promise<boolean> | undefined
  // Looks as soon as the parties change, since a list fetched after sending could not show what
  // was there before.
  watch(
    () => isNew && parties(),
    (named) => named && (known = prepare(named)),
  )

  /** What comes before the call only asks, so whatever changes something is marked by itself. */
  const send = <T>(call: () => Promise<ApiCallResult<T>>, options: Parameters<typeof submit<T>>[1]) =>
    submit(() => form.prepare().then(call), {
      busy: '提交中...',
      uploads: form.uploads(),
      asks: true,
      ...options,
    })

  function change() {
    // The contract stays out of both the call and the formData that is handed on.
    const { contract, ...data } = sentData('accept')
    const formData = { id: editId, ...data }
    void send(() => $api.project.getChangeInfo(formData), {
      busy: '提交中',
      leaves: true,
      done(changeList) {
        answerPicker<'/pages/case/form/case-form'>(params.changeDataEmitName!, {
          changeList,
          formData,
          changeRefundData: form.changeRefundData(),
          touchesContract: form.touchesContract(),
        })
        $navigateBack()
      },
    })
  }

  const edit = (commit: CaseFormData['commit']) =>
    send(() => asSubmission(() => $api.project.edit({ id, ...sentData(commit) })), {
      leaves: '提交成功',
      way: form.leave,
    })

  function answer() {
    // This way does not pass through submit, so the uploads have to be checked here.
    if (!uploadsAreDone(toast, form.uploads())) return
    answerPicker<'/pages/case/form/case-form'>(emitName!, form.getFormData('accept'))
    $navigateBack()
  }

  /** Stores a new record, which must not be there twice. */
  async function store(call: () => Promise<ApiCallResult>, tell = () => {}) {
    // Without parties the look is skipped. Otherwise a look that is missing or failed is tried
    // once more, and if that fails too, nothing is sent.
    const named = parties()
    // A repeat after a lost answer must be able to tell whether the case is there.
    if (named && !(await known) && !(await (known = prepare(named)))) {
      return toast.value?.open({ content: unreachable })
    }
    return sendOnce(() => form.prepare().then(() => asSubmission(call)), {
      busy: '提交中...',
      uploads: form.uploads(),
      asks: true,
      leaves: '提交成功',
      done: tell,
      // The earlier attempt did get through, so tell still runs, and the page is left when the
      // toast closes.
      arrived() {
        tell()
        toast.value?.open({ content: '上次提交的内容已保存，无需重复提交', onClose: $navigateBack })
      },
    })
  }

  // The event goes out after a normal answer and also when an earlier attempt turns out to have
  // arrived.
  const createOrder = () =>
    store(
      () =>
        $api.order.createOrder({
          user_id,
          order: { service_id, item_id, price },
          case: sentData('accept'),
        }),
      () => emit('ORDER_CREATE_SUCCESS'),
    )

  const add = (commit: CaseFormData['commit']) => store(() => $api.project.add(sentData(commit)))

  const repeatedCases = () =>
    unlessRefused($api.project.getRepeatCaseList({ id, ...sentData('accept') }), (content) => {
      // The refusal stays readable for a second before the empty list lets the submission go on.
      toast.value?.open({ content, duration: 1 })
      return fakeSleep(1000)
    })

  // Without repeats register runs at once; otherwise it is handed to showRepeated, which has to
  // call it.
  const unlessRepeated = (register: () => unknown) =>
    send(repeatedCases, {
      done: (repeated) => (repeated.length ? form.showRepeated(repeated, register) : register()),
    })

  // The order of the branches matters: a change wins over a stored id, and an id over emitName and
  // fromOrder. For a stored or an added case, saving skips the check for repeats and accepting
  // goes through it. With fromOrder and an order_id already given, the case is added and no
  // further order is created.
  function submitCase(commit: CaseFormData['commit']) {
    if (isChange) change()
    else if (id && commit === 'save') void edit(commit)
    else if (id) void unlessRepeated(() => edit(commit))
    else if (emitName) form.confirmMandate(answer)
    else if (fromOrder && !order_id) form.confirmMandate(createOrder)
    else form.confirmMandate(() => void (commit === 'save' ? add(commit) : unlessRepeated(() => add(commit))))
  }

  // Busy while either of the two ways of sending is under way.
  return { submitting: computed(() => isSending.value || isStoring.value), submitCase }
}
