import { computed, reactive, shallowRef } from 'vue'
import { $api } from '@/api'
import type { ApiCallResult } from '@/api/request'
import { usePagedList, type PageQuery } from '@/utils/mixins/use-paged-list'
import { keptPosition } from '@/utils/position'
import type { AuthorityOfficeRecord } from '../../components/office-record'
import type { LinkmanRecord } from './contacts-linkman'

export interface ContactSearchParams {
  /** The only kind of office to search. */
  type?: number
  city?: string
}

/** The code of their list, beside those of the kinds of office. */
export const colleagues = 0

type Answer<Contact> = Promise<ApiCallResult<{ rows: Contact[]; total: number }>>

/** Colleagues come all at once. */
async function findColleagues(search: string): Answer<LinkmanRecord> {
  const [error, response] = await $api.contacts.appLinkmanList<LinkmanRecord[] | null>({ search })
  if (error) return [error]
  const rows = response.result ?? []
  const result = { rows, total: rows.length }
  return [null, { ...response, data: { ...response.data, data: result }, result }]
}

/** Searches the colleagues and the offices of each kind, one list after the other, or only one of the four. */
export function useContactSearch({ type, city = '' }: ContactSearchParams) {
  const keyword = shallowRef('')
  /** The code of the one list that is shown with all its rows. */
  const only = shallowRef(type)
  const searching = shallowRef(false)
  let newest = 0

  const listOf = <Code extends number, Contact>(
    code: Code,
    title: string,
    load: (query: PageQuery) => Answer<Contact>,
  ) => reactive({ code, title, ...usePagedList(load, 20, () => only.value === code) })

  const officesOf = <Code extends number>(code: Code, title: string) =>
    listOf(code, title, (query) =>
      $api.psoaddress.list<{ rows: AuthorityOfficeRecord[]; total: number }>({
        ...query,
        ...keptPosition(),
        search: keyword.value,
        type: code,
        city,
        area: '',
      }),
    )

  const lists = [
    listOf(colleagues, '所内通讯录', () => findColleagues(keyword.value)),
    officesOf(3, '法院通讯录'),
    officesOf(2, '检察院通讯录'),
    officesOf(1, '公安通讯录'),
  ]

  /** Only colleagues are looked for by a number. */
  const asked = computed(() => {
    const isNumber = /^-?\d+(\.\d+)?$/.test(keyword.value)
    return lists.filter(
      ({ code }) =>
        keyword.value !== '' && (only.value ?? code) === code && (code === colleagues || !isNumber),
    )
  })

  async function search(text: string) {
    const own = ++newest
    keyword.value = text
    if (!text) only.value = type
    searching.value = true
    for (const list of asked.value) {
      list.rows = []
      await list.refresh()
      if (own !== newest) return
    }
    searching.value = false
  }

  return { keyword, only, searching, asked, search }
}
