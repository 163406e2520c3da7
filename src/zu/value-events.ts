export type ValueEvent = 'update:modelValue' | 'input' | 'change'

/** A new value goes to the binding first, then to those who listen. */
export function reportValue<T>(emit: (event: ValueEvent, value: NoInfer<T>) => void, value: T) {
  emit('update:modelValue', value)
  emit('input', value)
  emit('change', value)
}
