/*
 * Builds the catalogue of legal services and the products that person 1001 offers from it. A
 * service has either one price range or a list of specifications, each with its own range and
 * price, and the shape of its row decides which. The products are made from the finished
 * catalogue, so they take over its ids and prices and need it to be there first.
 */
import { CATEGORY_ENUM } from '../../src/api/case-enums.ts'
import { host } from '../answer.ts'
import type { Seed } from '../firm.ts'
import type { PriceRange } from '../records/service-products.ts'

/**
 * The last item is either a plain pair of lowest and highest price, or a heading followed by the
 * specifications.
 */
type Row = [name: string, picture: string, unit: string, offer: PriceRange | [heading: string, ...SpecRow[]]]
type SpecRow = [name: string, min: number, max: number, price: number]

const catalogue: Row[] = [
  [
    '合同审查',
    'contract-check',
    '份',
    [
      '合同类型',
      ['民间借贷合同', 199, 999, 299],
      ['买卖合同', 299, 1999, 399],
      ['劳动合同', 199, 999, 299],
      ['房屋租赁合同', 199, 999, 299],
    ],
  ],
  [
    '律师函',
    'letter',
    '封',
    ['用途', ['催收欠款', 399, 1999, 499], ['停止侵权', 499, 2999, 599], ['解除合同', 499, 2999, 599]],
  ],
  ['电话咨询', 'phone', '次', ['时长', ['30分钟', 50, 500, 99], ['60分钟', 90, 900, 169]]],
  [
    '合同起草',
    'contract-edit',
    '份',
    [
      '合同类型',
      ['劳动合同', 299, 1999, 499],
      ['合作协议', 499, 4999, 899],
      ['股权转让协议', 999, 9999, 1999],
    ],
  ],
  ['境外投资与跨境并购交易专项法律意见书', 'baogao', '份', [2000, 20000]],
  ['遗嘱起草与见证', 'book', '次', [800, 5000]],
  ['企业常年法律顾问', 'company', '年', [10000, 100000]],
  [
    '诉讼文书代写',
    'contract-edit',
    '份',
    [
      '文书类型，交付时间',
      ['起诉状，3天内', 199, 1999, 399],
      ['起诉状，24小时内', 299, 2999, 599],
      ['答辩状，3天内', 199, 1999, 499],
      ['答辩状，24小时内', 299, 2999, 699],
    ],
  ],
]

/**
 * Keyed by the service's name, so renaming a service in the catalogue without changing it here
 * moves it to `Other`.
 */
const categories: Record<string, number | undefined> = {
  律师函: CATEGORY_ENUM.LawyerLetter,
  电话咨询: CATEGORY_ENUM.Consult,
  企业常年法律顾问: CATEGORY_ENUM.PerennialConsultant,
}

const seed: Seed = {
  serviceCatalogue: () =>
    catalogue.map(([name, picture, unit, offer], index) => {
      const id = 8101 + index
      const base = {
        id,
        name,
        list_pic: `${host}/mini/static/images/service-${picture}.png`,
        unit,
        category_id: categories[name] ?? CATEGORY_ENUM.Other,
      }
      const [heading, ...specs] = offer
      // A number in first place means that the offer is a price range; otherwise it is the heading
      // of the specifications.
      if (typeof heading === 'number')
        return { ...base, range: offer as PriceRange, specs_names: '', specs: [] }
      // A specification's id is the service's id with its place as a last digit: the third of
      // service 8101 is 81012. An eleventh would get 81020, which is the first of service 8102.
      return {
        ...base,
        specs_names: heading,
        specs: (specs as SpecRow[]).map(([spec, min, max, price], place) => ({
          id: id * 10 + place,
          name: spec,
          range: [min, max],
          price,
        })),
      }
    }),
  // The numbers are places in the catalogue, so inserting a service before one of them changes
  // what is offered.
  serviceProducts: ({ serviceCatalogue }) =>
    [0, 2, 4, 5, 7].map((offered, index) => {
      const service = serviceCatalogue[offered]
      // Without specifications the price is one and a half times the lowest, so a range from 2000
      // gives '3000'. A fourth specification gets status 0. The second and third products are
      // switched off, and the third is also forbidden.
      return {
        id: 8301 + index,
        person_id: 1001,
        service_id: service.id,
        no_specs_price: service.range ? String(service.range[0] * 1.5) : '',
        specs_prices: service.specs.map(({ id, price }, place) => ({
          id,
          price: String(price),
          status: place === 3 ? 0 : 1,
        })),
        is_forbid: index === 2,
        switch: index === 1 || index === 2 ? 0 : 1,
      }
    }),
}
export default seed
