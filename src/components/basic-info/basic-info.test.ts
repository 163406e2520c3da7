/*
 * Tests the basic information of a case from two sides. `infoRows` is called directly with small
 * records, and the mounted component is tapped on a party's name to see which address it navigates
 * to. Navigation is mocked, so the address is read from the mock's last call.
 */
import { config, flushPromises } from '@vue/test-utils'
import { h } from 'vue'
import { expect, test, vi } from 'vitest'
import { $api } from '@/api'
import type { CaseBaseInfo, CaseParty } from '@/api/case-record'
import { mountPages } from '@/platform/pages/testing'
import { $navigateTo } from '@/utils/navigator'
import BasicInfo from './basic-info.vue'
import { infoRows } from './info-rows'

vi.mock('@/utils/navigator')
// Templates reach the navigator as a global property, so the mocked function has to be put there
// too.
config.global.mocks = { $navigateTo }

/**
 * A company with an id unless a case says otherwise; type 1 or id 0 leads straight to the search
 * by name.
 */
const party = (fields: Partial<CaseParty> = {}): CaseParty => ({
  id: 7,
  name: '青檐建材',
  type: 2,
  ...fields,
})

test.each<[string, CaseBaseInfo, ReturnType<typeof infoRows>]>([
  ['an empty text has a row, a missing one has none', { accept_time: '', address: null }, [['登记日期', '']]],
  [
    'the service has a period and stages',
    { start_end_time: ['2027-01-01', '2027-12-31'], agency_step_list: ['一审'] },
    [
      ['服务范围', '2027-01-01 至 2027-12-31'],
      ['服务范围', ['一审']],
    ],
  ],
  [
    'a bankruptcy has creditors',
    {
      category_id: 44,
      client_list: [party({ relation: 3, relation_text: '其他' })],
      opposite_client_list: [party()],
    },
    [
      ['破产公司', '青檐建材（其他）'],
      ['债权人', '青檐建材'],
    ],
  ],
  [
    'a compulsory liquidation has those who must liquidate',
    { category_id: 44, category_ids: [2447], opposite_client_list: [party()] },
    [
      ['破产公司', ''],
      ['清算义务人', '青檐建材'],
    ],
  ],
])('%s', (_, info, rows) => {
  expect(infoRows(info)).toEqual(rows)
})

test.each<[string, Partial<CaseParty>, object, string]>([
  ['a known company', {}, { ths_info: { orgid: 'T7' } }, '#/companyDetail?id=T7'],
  ['a company that is not on record', {}, {}, 'keyword=%E9%9D%92'],
  ['a company without an id', { id: 0 }, {}, 'keyword=%E9%9D%92'],
  ['a person', { type: 1 }, {}, 'keyword=%E9%9D%92'],
])('the name of %s leads to what is known of it', async (_, fields, data, address) => {
  // Calls resolve to a pair of error and response, so null comes first. The last two cases never
  // get as far as this call.
  vi.spyOn($api.client, 'baseInfo').mockResolvedValue([null, { data: { code: 1, msg: '', data } } as never])
  const { app } = await mountPages({
    '/page': () => h(BasicInfo, { data: { client_list: [party(fields)] } }),
  })
  await app.get('.party-line button').trigger('click')
  await flushPromises()
  const { url } = vi.mocked($navigateTo).mock.lastCall![0]
  // Decoding once undoes only the outer address. The keyword nested in it stays encoded, and
  // %E9%9D%92 is 青, the first character of the party's name.
  expect(decodeURIComponent(url)).toContain(address)
})
