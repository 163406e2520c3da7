/*
 * Brings platform services and lawyers' own products into one common shape, the offer, and builds
 * the page a client sees from it. An id is first resolved to an offer; orders and evaluations are
 * then picked by its service and person, where person 0 takes in the whole service.
 * Recommendations run through the same offers, so their prices and sales figures follow the same
 * rules as the page itself.
 */
import type { RecommendedService, ServicePage } from '../../src/api/service.ts'
import { host } from '../answer.ts'
import { rowOf } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { Evaluation } from '../records/evaluations.ts'
import type { CatalogueService, ServiceProduct } from '../records/service-products.ts'
import { evaluationPage, tagCounts } from './evaluations.ts'

export const serviceOf = ({ serviceCatalogue }: Firm, { service_id }: Pick<ServiceProduct, 'service_id'>) =>
  rowOf(serviceCatalogue, service_id)

/**
 * Specs without a truthy status don't count. Offered prices of "300" and "80" give "80", because
 * they are compared as numbers. With nothing offered the product's own price stands in, since
 * Math.min of an empty list would be Infinity.
 */
export function startPrice({ no_specs_price, specs_prices }: ServiceProduct) {
  const offered = specs_prices.filter(({ status }) => status).map(({ price }) => Number(price))
  return offered.length ? String(Math.min(...offered)) : no_specs_price
}

/**
 * A range takes precedence over the specs. A service without a range needs at least one spec, or
 * the result is Infinity.
 */
export const platformPrice = ({ range, specs }: CatalogueService) =>
  range ? range[0] : Math.min(...specs.map(({ price }) => price))

/** What a client can buy: a service of the platform, or what a lawyer makes of it. */
interface Offer {
  id: number
  type: 1 | 2
  service: CatalogueService
  price: number | string
  /** Whose it is; 0 for all lawyers. */
  person_id: number
}

const platformOffer = (service: CatalogueService): Offer => ({
  id: service.id,
  type: 1,
  service,
  price: platformPrice(service),
  person_id: 0,
})

const lawyersOffer = (firm: Firm, product: ServiceProduct): Offer => ({
  id: product.id,
  type: 2,
  service: serviceOf(firm, product),
  price: startPrice(product),
  person_id: product.person_id,
})

/** The offer of an id, which is a service's or a lawyer's product's. */
export function offerOf(firm: Firm, id: unknown): Offer {
  // The catalogue is searched first, so a product with the same id as a service could not be
  // reached: the two must not share ids.
  const service = firm.serviceCatalogue.find((each) => each.id === Number(id))
  return service ? platformOffer(service) : lawyersOffer(firm, rowOf(firm.serviceProducts, Number(id)))
}

export const evaluationsOf = ({ evaluations }: Firm, { service, person_id }: Offer): Evaluation[] =>
  evaluations.filter((each) => each.service_id === service.id && (!person_id || each.person_id === person_id))

const ordersOf = ({ orders }: Firm, { service, person_id }: Offer) =>
  orders.filter((each) => each.service_id === service.id && (!person_id || each.taker_id === person_id))

function recommended(firm: Firm, offer: Offer): RecommendedService {
  const { id, service, price } = offer
  const sold_count = ordersOf(firm, offer).length
  return {
    id,
    name: service.name,
    list_pic: service.list_pic,
    price,
    sold_count,
    sold_user_avatar_list: Array(sold_count).fill(`${host}/mini/static/imgs/default-avatar.png`),
  }
}

const sellingPoints = ['执业律师一对一服务', '不满意可申请退款', '全程留痕，资料保密']

const escaped = (html: string) =>
  html.replaceAll('<', '&lt;').replaceAll('>', '&gt;').replaceAll('"', '&quot;')

const description = ({ name, unit, specs }: CatalogueService) =>
  escaped(`<p><span style="color: #28314b; font-size: 16px">${name}由经验丰富的律师办理，按${unit}计费。</span></p>
<p>下单后律师会先与您确认需求和材料，再开始服务；过程中可以随时在聊天中提问。</p>
${specs.length ? `<ul>${specs.map((spec) => `<li>${spec.name}</li>`).join('')}</ul>` : ''}
<p>服务完成后，成果文件长期保存在您的订单中。</p>`)

export function servicePage(firm: Firm, offer: Offer): ServicePage {
  const { type, service, price, id, person_id } = offer
  const evaluations = evaluationsOf(firm, offer)
  // A lawyer's offer is followed by his other products that are switched on, a platform offer by
  // the rest of the catalogue. The offer itself is dropped before the cut to four, so it takes up
  // no place.
  const others = person_id
    ? firm.serviceProducts
        .filter((product) => product.person_id === person_id && product.switch)
        .map((product) => lawyersOffer(firm, product))
    : firm.serviceCatalogue.map(platformOffer)
  // The banner pictures are derived from the list picture: "a.png" gives "a-banner-1.png" to
  // "a-banner-3.png".
  return {
    type,
    name: service.name,
    price,
    sold_count: ordersOf(firm, offer).length,
    tag_list: sellingPoints,
    detal_pic_list: [1, 2, 3].map((page) => service.list_pic.replace(/(\.\w+)$/, `-banner-${page}$1`)),
    desc: description(service),
    evaluate_info: {
      ...evaluationPage(firm, evaluations, { page_size: 2 }),
      tag_list: tagCounts(evaluations).slice(1),
    },
    recommend_service_list: others
      .filter((other) => other.id !== id)
      .slice(0, 4)
      .map((other) => recommended(firm, other)),
  }
}
