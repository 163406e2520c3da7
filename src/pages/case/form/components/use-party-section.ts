import { inject, watch, type Ref } from 'vue'
import { $caseForm } from '@/components/case-form/parent-case-form'
import { useFormSection } from '@/components/case-form/use-form-section'
import { idsOf } from './parties'

interface Parties {
  mandator_client_list: { id: number }[]
  client_list: { id: number | null }[]
  opposite_client_list: { id: number | null }[]
  is_non_natural_opposite: number
}

/** A section with the parties of a case, which are checked for conflicts of interest whenever they change. */
export function usePartySection<Data extends Parties>(
  view: Readonly<Ref<{ validate(): Promise<unknown> } | null>>,
  defaults: () => Data,
) {
  const host = inject($caseForm)!
  const section = useFormSection(view, defaults)
  const { form } = section

  const triggerProfitClashAll = () =>
    host.triggerProfitClashCheck({
      mandator_client_ids: idsOf(form.mandator_client_list),
      client_ids: idsOf(form.client_list),
      opposite_client_ids: idsOf(form.opposite_client_list),
    })
  watch(
    () => [form.mandator_client_list, form.client_list, form.opposite_client_list],
    triggerProfitClashAll,
    { deep: true },
  )

  function getFormData() {
    const data = section.getFormData()
    if (data.is_non_natural_opposite) data.opposite_client_list = []
    return data
  }

  return { ...section, getFormData, host, triggerProfitClashAll }
}
