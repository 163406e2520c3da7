/*
 * Holds the one reactive record of a case being entered and ties the page's sections to it. The
 * sections are child components reached through template refs; they get the record and the options
 * through the provided $caseForm, and getFormData merges their own fields over the shared head. On
 * mounting, a loaded record goes into the sections, and then the team decides the lawyers. Later
 * edits pass through the change functions, which also keep the flag that says whether the contract
 * is touched.
 */
import { nextTick, onMounted, provide, reactive, shallowRef, useTemplateRef, type Ref } from 'vue'
import type { CaseEditInfo, CaseFormData } from '@/api/case-form-record'
import type ContractForm from '@/components/case-form/contract-form.vue'
import type LawyerLetterFileUpload from '@/components/case-form/lawyer-letter-file-upload.vue'
import { $caseForm, type CaseFormHost } from '@/components/case-form/parent-case-form'
import type PaymentForm from '@/components/case-form/payment-form.vue'
import type RefundForm from '@/components/case-form/refund-form.vue'
import type TeamForm from '@/components/case-form/team-form.vue'
import { useCaseClash } from '@/components/profit-clash/use-case-clash'
import { CASE_LEVEL_ENUM, CATEGORY_ENUM, ENTRUST_TYPE_ENUM, lawsuits } from '@/api/case-enums'
import type { StepToast } from '@/utils/page-toast'
import { $clone, $mapperObj } from '@/utils/plain'
import { clashParams, emptyHead } from './case-form-data'
import type { CaseFormParams } from './case-form-params'
import type LitigationForm from './components/litigation-form.vue'
import type NonLitigationForm from './components/non-litigation-form.vue'
import type { LoadedCaseForm } from './load-case-form'
import { useAssignedLawyers } from './use-assigned-lawyers'

const { LegalAid, GroupCases } = CASE_LEVEL_ENUM
/** So many parties on one side make a group case. */
const groupSize = 10

/** The record of the form, and what its sections have to do with each other. */
export function useCaseForm(
  toast: Readonly<Ref<StepToast | null>>,
  params: CaseFormParams,
  { options, orderInfo = {}, record, stored }: LoadedCaseForm,
) {
  // The refs are null until the page is mounted, and stay null for a section that is not rendered,
  // hence the optional calls below.
  const litigationForm = useTemplateRef<InstanceType<typeof LitigationForm>>('litigationForm')
  const nonLitigationForm = useTemplateRef<InstanceType<typeof NonLitigationForm>>('nonLitigationForm')
  const teamForm = useTemplateRef<InstanceType<typeof TeamForm>>('teamForm')
  const paymentForm = useTemplateRef<InstanceType<typeof PaymentForm>>('paymentForm')
  const refundForm = useTemplateRef<InstanceType<typeof RefundForm>>('refundForm')
  const contractForm = useTemplateRef<InstanceType<typeof ContractForm>>('contractForm')
  const letterForm = useTemplateRef<InstanceType<typeof LawyerLetterFileUpload>>('letterForm')
  const documents = () => [refundForm.value, contractForm.value, letterForm.value]
  // The refund form is left out, as it is filled from other data than the record and is not reset
  // with the category.
  const ownSections = () => [
    litigationForm.value,
    nonLitigationForm.value,
    teamForm.value,
    paymentForm.value,
    contractForm.value,
    letterForm.value,
  ]

  // The category of the record picks the empty head, or Civil without a record. This has to come
  // before useAssignedLawyers, which looks just once whether lawyers are already chosen.
  const form = reactive($mapperObj(emptyHead(record?.category_id ?? CATEGORY_ENUM.Civil), record ?? {}))
  const updateContract = shallowRef(false)
  // The limit is a function so that a later change of category counts: two lawyers in a lawsuit,
  // otherwise 0 for no limit.
  const lawyers = useAssignedLawyers(form, () => (lawsuits.includes(form.category_id) ? 2 : 0))
  const followTeam = () => lawyers.follow(teamForm.value!.getAdminIdsSelect())

  const caseParams = () =>
    clashParams(params.editId, form.category_id, {
      litigation: litigationForm.value?.getFormData(),
      nonLitigation: nonLitigationForm.value?.getFormData(),
    })
  const clash = useCaseClash(toast, caseParams)

  provide($caseForm, {
    form,
    pageOptions: params,
    selectOptions: options,
    orderInfoData: orderInfo,
    // Getters, because plain values would be fixed at setup, when the refs are still null.
    get updateContract() {
      return updateContract.value
    },
    get litigationForm() {
      return litigationForm.value
    },
    get nonLitigationForm() {
      return nonLitigationForm.value
    },
    get teamForm() {
      return teamForm.value
    },
    triggerProfitClashCheck: clash.triggerProfitClashCheck,
    // A running case keeps what was agreed on.
    resetPaymentForm: () => params.isChange || paymentForm.value!.resetForm(),
  } satisfies CaseFormHost)

  // The refs are filled by now. followTeam reads the members from the team form, so it has to wait
  // until the sections have taken the record.
  onMounted(async () => {
    if (record) {
      for (const section of ownSections()) section?.setFormData(record)
      followTeam()
    }
    refundForm.value?.setFormData(params.approvePageData!, stored!, params.editInfoData)
    // Filling the sections may set off their watchers, so the flag gets its starting value a tick
    // later and overrides what they have set by then.
    await nextTick()
    updateContract.value = !!params.touchesContract
  })

  /** A running case is changed only with its contract, where that names what was touched. */
  const onUpdateContract = () => void (updateContract.value = !!params.isChange)

  function onStepsChange() {
    paymentForm.value!.followStages()
    onUpdateContract()
  }

  function onFeeChange() {
    // The refund form follows what the payment form holds at this moment, so the fee is read
    // afresh.
    refundForm.value?.handleValueChange(paymentForm.value!.getFormData())
    onUpdateContract()
  }

  /** Another kind of business starts afresh. */
  function changeCategory(category_id: number) {
    // Written into the same object, since the sections and the lawyers hold on to this very form.
    Object.assign(form, emptyHead(category_id))
    for (const section of ownSections()) section?.resetForm()
    clash.clear()
    onUpdateContract()
  }

  function changeBidType(bid_type: number) {
    // LegalAid is taken out first and put back for the legal aid center alone, so choosing the
    // center twice does not list the level twice.
    const others = form.case_level.filter((level) => level !== LegalAid)
    const isLegalAid = bid_type === ENTRUST_TYPE_ENUM.LegalAidCenter
    Object.assign(form, { bid_type, case_level: isLegalAid ? [...others, LegalAid] : others })
    onUpdateContract()
    teamForm.value!.handleVisibleContractor()
    teamForm.value!.resetForm()
  }

  // A section that is not rendered gives undefined, which Object.assign passes over. The refund
  // form comes last, so its fields win over others of the same name.
  const sectionData = () => [...ownSections(), refundForm.value].map((section) => section?.getFormData())

  /** The whole record, with the files themselves. */
  function getFormData(commit: CaseFormData['commit']) {
    const data: CaseFormData & Partial<Pick<CaseEditInfo, 'contract_info' | 'attachments_info'>> =
      Object.assign($clone(form), ...sectionData(), { commit })
    // One side is enough: 10 clients against 1 opponent make a group case, 9 against 9 do not.
    const isGroup = [data.client_list, data.opposite_client_list].some(
      (side) => side && side.length >= groupSize,
    )
    // This changes the shared form too. The clone above was made before it, which is why the
    // returned case_level is taken from the form again.
    if (isGroup && !form.case_level.includes(GroupCases)) form.case_level = [...form.case_level, GroupCases]
    const order_id = params.payment_order_id ?? params.order_id
    return { ...data, case_level: [...form.case_level], ...(order_id && { order_id }) }
  }

  return {
    form,
    lawyers,
    clash,
    caseParams,
    followTeam,
    onUpdateContract,
    onStepsChange,
    onFeeChange,
    changeCategory,
    changeBidType,
    getFormData,
    entered: () => [form, ...sectionData()],
    team: () => teamForm.value?.getFormData().admin_list ?? [],
    // These are the functions themselves, not their results; an absent section leaves undefined in
    // its place.
    validations: () => [
      litigationForm.value?.validateForm,
      nonLitigationForm.value?.validateForm,
      teamForm.value?.validateForm,
      paymentForm.value?.validateForm,
      refundForm.value?.validateForm,
      contractForm.value?.validateForm,
      letterForm.value?.validateForm,
    ],
    documents,
    hasLitigation: () => !!litigationForm.value,
    touchesContract: () => updateContract.value,
    changeRefundData: () => refundForm.value?.changeRefundData,
    previewContract: () => contractForm.value!.getPreviewContractUrl(getFormData('accept')),
  }
}
