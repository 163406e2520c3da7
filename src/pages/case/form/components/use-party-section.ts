import { computed, inject, watch, type Ref } from 'vue'
import { $caseForm } from '@/components/case-form/parent-case-form'
import { useFormSection } from '@/components/case-form/use-form-section'
import { ENTRUST_TYPE_ENUM } from '@/api/case-enums'
import { idsOf } from './parties'

interface Parties {
  mandator_client_list: { id: number }[]
  client_list: { id: number | null }[]
  opposite_client_list: { id: number | null }[]
  contact_list: unknown[]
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

  const isEntrusted = computed(() => host.form.bid_type === ENTRUST_TYPE_ENUM.Entrust)

  /** What is off screen stays in the form for whoever switches back, but is no part of the case. */
  function getFormData() {
    const data = section.getFormData()
    if (data.is_non_natural_opposite) data.opposite_client_list = []
    if (isEntrusted.value) return data
    const client_list = data.client_list.map((client) =>
      'mandator_id' in client ? { ...client, mandator_id: null, relation: null } : client,
    )
    // The contacts of a running case are entered on its own page, too.
    const contact_list = host.pageOptions.isChange ? data.contact_list : []
    return { ...data, client_list, mandator_client_list: [], contact_list }
  }

  function triggerProfitClashAll() {
    const { mandator_client_list, client_list, opposite_client_list } = getFormData()
    host.triggerProfitClashCheck({
      mandator_client_ids: idsOf(mandator_client_list),
      client_ids: idsOf(client_list),
      opposite_client_ids: idsOf(opposite_client_list),
    })
  }
  watch(
    () => [
      isEntrusted.value,
      form.is_non_natural_opposite,
      form.mandator_client_list,
      form.client_list,
      form.opposite_client_list,
    ],
    triggerProfitClashAll,
    { deep: true },
  )

  return { ...section, getFormData, host, isEntrusted, triggerProfitClashAll }
}
