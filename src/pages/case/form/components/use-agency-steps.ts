/*
 * Offers the stages of the case's category, narrows them to those chosen in the form, and keeps an
 * arbitration's required stage among them. The lists are computed from the loaded options, so they
 * are empty until these arrive.
 */
import { computed, watch, type Ref } from 'vue'
import { $api } from '@/api'
import type { LitigationSectionData } from '@/api/case-form-record'
import { AGENCY_STEP_ENUM, arbitrations } from '@/api/case-enums'
import { useReading } from '@/utils/mixins/use-reading'
import type { StepToast } from '@/utils/page-toast'
import { useCategoryOptions } from './use-category-options'

/** The stages that a category's lawsuits go through. */
export function useAgencySteps(
  form: Pick<LitigationSectionData, 'agency_steps' | 'current_step'>,
  toast: Readonly<Ref<StepToast | null>>,
) {
  const ask = (category_id: number | null) => $api.project.getOptionListByCategory({ category_id })
  const { loaded, categoryId } = useCategoryOptions(ask)

  const agencyStepOptionList = computed(() => loaded.value?.agency_step_list ?? [])
  const currentStepOptionList = computed(() =>
    agencyStepOptionList.value.filter(({ code }) => form.agency_steps.includes(code)),
  )
  const positions = computed(
    () => agencyStepOptionList.value.find(({ code }) => code === form.current_step)?.children ?? [],
  )

  const requiredSteps = computed(() =>
    arbitrations.includes(categoryId()) ? [AGENCY_STEP_ENUM.Arbitration] : [],
  )
  // Also follows the form's own steps, so a reset or refill that drops the required stage gets it
  // back. After the push nothing is missing, and the next run adds nothing.
  watch(
    () => requiredSteps.value.filter((code) => !form.agency_steps.includes(code)),
    (missing) => missing.length && form.agency_steps.push(...missing),
    { immediate: true },
  )

  /** For a tap: waits for what a bad line has withheld so far. */
  const read = useReading(toast)
  // Asks only while nothing is loaded, and stores the answer where the computed lists read it.
  const ensureSteps = async () => (loaded.value ??= await read(ask(categoryId())))

  return { agencyStepOptionList, currentStepOptionList, positions, requiredSteps, ensureSteps }
}
