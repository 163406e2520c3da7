import { reactive, type Ref } from 'vue'
import { $clone, $mapperObj } from '@/utils/plain'
import type { FormSection } from './parent-case-form'

/**
 * The record of a section and the four operations in their plain form. A section that needs more wraps the one that
 * differs.
 */
export function useFormSection<Data extends object>(
  /** Its `kx-form`. */
  view: Readonly<Ref<{ validate(): Promise<unknown> } | null>>,
  defaults: () => Data,
): FormSection<Data> & { form: Data } {
  const form = reactive(defaults()) as Data
  return {
    form,
    validateForm: () => view.value!.validate(),
    getFormData: () => $clone(form),
    setFormData: (record) => void $mapperObj(form, $clone(record), false),
    resetForm: () => void Object.assign(form, defaults()),
  }
}
