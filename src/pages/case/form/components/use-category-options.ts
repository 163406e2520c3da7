/*
 * Loads options for the host form's category at once and again whenever it changes; the caller
 * must sit below a provider of $caseForm.
 */
import { inject, watch } from 'vue'
import { answerOf, type ApiCallResult } from '@/api/request'
import { $caseForm } from '@/components/case-form/parent-case-form'
import { useLoaded } from '@/utils/mixins/use-loaded'

/** What the category of the case offers; another one brings its own. */
export function useCategoryOptions<T>(ask: (categoryId: number | null) => Promise<ApiCallResult<T>>) {
  const host = inject($caseForm)!
  const categoryId = () => host.form.category_id
  const options = useLoaded(() => answerOf(ask(categoryId())))
  watch(
    categoryId,
    () => {
      // Forgetting comes first, so the former category's options are not kept while the new ones
      // load.
      options.forget()
      void options.load()
    },
    { immediate: true },
  )
  return { ...options, categoryId }
}
