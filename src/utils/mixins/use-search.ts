import { onScopeDispose, shallowRef } from 'vue'

/** Looks for what the user types, once the typing has paused: 300 ms after the search field has passed it on. */
export function useSearch(search: (keyword: string) => unknown) {
  const keyword = shallowRef('')
  let waiting: ReturnType<typeof setTimeout>
  onScopeDispose(() => clearTimeout(waiting))

  function searchFor(text: string) {
    keyword.value = text.trim()
    clearTimeout(waiting)
    waiting = setTimeout(() => search(keyword.value), 300)
  }

  return { keyword, searchFor }
}
