import type { Ref } from 'vue'
import type { StepToast } from './page-toast'

/**
 * The step before a submission: runs the page's validations and tells whether all passed. The toast shows the first
 * fault, in the order in which they are given; a section that is not shown may be left empty.
 */
export async function checkForms(
  toast: Readonly<Ref<StepToast | null>>,
  ...validations: ((() => Promise<unknown>) | undefined)[]
): Promise<boolean> {
  const results = await Promise.allSettled(validations.map((validate) => validate?.()))
  const refusal = results.find((result) => result.status === 'rejected')
  if (!refusal) return true
  if (refusal.reason instanceof Error) throw refusal.reason
  toast.value?.open({ content: refusal.reason.firstError.message })
  return false
}
