import { computed, markRaw, reactive, shallowRef } from 'vue'
import { $api } from '@/api'
import type { PageQuery } from '@/api/base'
import { usePagedList } from '@/utils/mixins/use-paged-list'
import { keptPosition } from '@/utils/position'

export interface ContactSearchParams {
  /** The only kind of office to search. */
  type?: number
  city?: string
  area?: string
}

/** The code of their list, beside those of the kinds of office. */
export const colleagues = 0 as const

/** Searches the colleagues and the offices of each kind, one list after the other, or only one of the four. */
export function useContactSearch({ type, city = '' }: ContactSearchParams) {
  const keyword = shallowRef('')
  /** The code of the one list that is shown with all its rows. */
  const only = shallowRef(type)
  const searching = shallowRef(false)
  let newest = 0

  const findColleagues = () => $api.contacts.appLinkmanList({ search: keyword.value })

  const officesOf = (code: 1 | 2 | 3, title: string) => {
    const query = (page: PageQuery) => ({
      ...page,
      ...keptPosition(),
      search: keyword.value,
      type: code,
      city,
      area: '',
    })
    const list = usePagedList((page) => $api.psoaddress.list(query(page)), { pageSize: 20 })
    return reactive({ code, title, list: markRaw(list), ...list })
  }

  const people = usePagedList(findColleagues)
  const lists = [
    reactive({ code: colleagues, title: '所内通讯录', list: markRaw(people), ...people }),
    officesOf(3, '法院通讯录'),
    officesOf(2, '检察院通讯录'),
    officesOf(1, '公安通讯录'),
  ]

  /** Only colleagues are looked for by a number. */
  const asked = computed(() => {
    if (!keyword.value) return []
    const isNumber = /^-?\d+(\.\d+)?$/.test(keyword.value)
    return lists.filter(({ code }) => (only.value ?? code) === code && (code === colleagues || !isNumber))
  })

  async function search(text: string) {
    const own = ++newest
    keyword.value = text
    if (!text) only.value = type
    for (const list of lists) list.forget()
    searching.value = true
    for (const list of asked.value) {
      await list.refresh()
      if (own !== newest) return
    }
    searching.value = false
  }

  return { keyword, only, searching, asked, search }
}
