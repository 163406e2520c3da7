import { computed } from 'vue'
import type { ReceiveItem } from '@/api/case-form-record'
import { TYPE_AND_PAY_TYPE } from '@/api/case-enums'
import type { FeeForm } from './fee-form'
import type { ParentCaseForm } from './parent-case-form'

/** The fees of a case that is paid by stage follow the stages for which the firm is engaged. */
export function useStageFees(host: ParentCaseForm, form: FeeForm, changed: () => void) {
  const stages = computed(() => host.litigationForm?.currentStepOptionList ?? [])
  const offersStages = computed(() => stages.value.length > 1)

  const stageFees = (): ReceiveItem[] =>
    stages.value.map(({ code, name }) => ({
      step_id: code,
      step_name: name,
      amount: form.receive_list.find(({ step_id }) => step_id === code)?.amount ?? '',
    }))

  /** To be called when the user has chosen other stages. */
  function followStages() {
    if (form.pay_type !== TYPE_AND_PAY_TYPE.Phase) return
    form.receive_list = stageFees()
    if (!offersStages.value) form.pay_type = null
    changed()
  }

  return { offersStages, stageFees, followStages }
}
