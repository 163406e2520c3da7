/*
 * Serves the directory of lawyers, their public profiles and evaluations, and the settings each
 * one makes for his own home page: which blocks are hidden and in which cities he works. Hidden
 * blocks are kept as a set for each person, and having no set means that everything is shown. The
 * service districts keep one default among them: the first one added gets it, choosing another
 * moves it, and the default itself cannot be deleted.
 */
import type { LawyerListRecord } from '../../src/api/lawyer.ts'
import { refuse } from '../answer.ts'
import { listOf, nextId, ownRows, paged, remove, rowOf, searched, type Calls } from '../area.ts'
import { evaluationPage, tagCounts } from '../rules/evaluations.ts'
import { colleague, hasLeft } from '../rules/organisation.ts'
import { expertiseOf, lawyerProfile, ownerOf } from '../rules/profiles.ts'
import { provincesOf } from './common-cities.ts'

/** What a lawyer's home page is made of. */
const blocks = {
  base_info: '基本信息',
  introduce: '个人简介',
  article: '文章',
  video: '视频',
  evaluate: '用户评价',
  lawfirm_info: '律所信息',
  branch_lawfirm: '分所信息',
}
/**
 * Checked when a status is set, whether it hides or shows the block.
 */
const alwaysShown = ['base_info', 'lawfirm_info']

export const calls: Calls = {
  '/v1/user/api/lawyer/card_expertise_list': (_, { firm }) => firm.options.expertise,
  '/v1/user/app/lawyer/all_lawyer'({ id, search, current_lawfirm, ...body }, { firm, me }) {
    // A condition whose parameter is missing lets everybody pass; being a lawyer and not having
    // left are required in any case.
    const offered = firm.people.filter(
      (person) =>
        person.is_lawyer &&
        (!id || person.id === Number(id)) &&
        (Number(current_lawfirm) !== 1 || person.lawfirm_id === me.lawfirm_id) &&
        !hasLeft(firm, person),
    )
    return paged(
      searched(offered, search, ({ name, expertise_names }) => [name, ...expertise_names]),
      body,
      (person): LawyerListRecord => ({
        ...colleague(firm, person),
        is_verivov: person.duty_level < 3,
        incident_list: expertiseOf(firm, person),
      }),
    )
  },
  '/v1/user/app/lawyer/detail': ({ id }, { firm }) => lawyerProfile(firm, ownerOf(firm, id)),
  '/v1/user/app/lawyer/get_evaluate_list': (body, { firm }) =>
    evaluationPage(firm, ownRows(firm.evaluations, ownerOf(firm, body.id)), body, body.tag_id),
  '/v1/user/app/lawyer/get_evaluate_tag_count': ({ id }, { firm }) =>
    tagCounts(ownRows(firm.evaluations, ownerOf(firm, id))),

  '/v1/user/app/lawyer/get_show_set_list': (_, { firm, me }) =>
    Object.entries(blocks).map(([type, type_text]) => ({
      type,
      type_text,
      status: firm.hiddenBlocks.get(me.id)?.has(type) ? 2 : 1,
    })),
  '/v1/user/app/lawyer/set_show_set_status'({ type, status }, { firm, me }) {
    if (alwaysShown.includes(String(type))) refuse('该信息不能隐藏')
    // The first setting creates the set, and the next line stores it, without which the change
    // would be lost.
    const hidden = firm.hiddenBlocks.get(me.id) ?? new Set()
    firm.hiddenBlocks.set(me.id, hidden)
    // Status 2 hides and anything else shows, the same codes that the list above gives out.
    if (Number(status) === 2) hidden.add(String(type))
    else hidden.delete(String(type))
  },

  '/v1/user/app/lawyer/get_area_set_list'(_, { firm, me }) {
    const provinces = provincesOf(firm)
    return ownRows(firm.serviceDistricts, me).map((district) => {
      const isCity = ({ id }: { id: number }) => id === district.city_id
      // The stored row knows only its city, so the province is found through its children. Both
      // `!` rely on each stored city being in `provincesOf`, which is where `add_area_set` takes
      // its ids from.
      const province = provinces.find(({ children }) => children.some(isCity))!
      return { ...district, pname: province.name, name: province.children.find(isCity)!.name }
    })
  },
  '/v1/user/app/lawyer/set_area_default'({ id }, { firm, me }) {
    const districts = ownRows(firm.serviceDistricts, me)
    // Found before the loop touches a flag; the comparison by identity then leaves exactly one
    // default.
    const chosen = rowOf(districts, id)
    for (const district of districts) district.is_default = district === chosen
  },
  '/v1/user/app/lawyer/del_area_set'({ id }, { firm, me }) {
    // Searching only the caller's rows keeps him from deleting a colleague's district.
    const district = rowOf(ownRows(firm.serviceDistricts, me), id)
    if (district.is_default) refuse('默认地区不能删除')
    remove(firm.serviceDistricts, district)
  },
  '/v1/user/app/lawyer/add_area_set'({ city_ids }, { firm, me }) {
    const cities = provincesOf(firm).flatMap(({ children }) => children)
    // Resolves all ids before the first one is stored and drops duplicates.
    const chosen = new Set(listOf(city_ids).map((id) => rowOf(cities, id).id))
    for (const city_id of chosen) {
      // Read again on each turn, because the previous one may have added a row. For somebody
      // without districts who sends cities 5 and 6, city 5 finds none and becomes the default,
      // while 6 finds one and does not. A city he already has is skipped.
      const districts = ownRows(firm.serviceDistricts, me)
      if (districts.some((district) => district.city_id === city_id)) continue
      const id = nextId()
      firm.serviceDistricts.push({ id, person_id: me.id, city_id, is_default: !districts.length })
    }
  },
}
