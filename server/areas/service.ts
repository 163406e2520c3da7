/*
 * Lets a lawyer sell services from the firm's catalogue: choose one, price it, put it on or off
 * the shelf, edit and delete it. A product belongs to one person and points to its catalogue entry
 * by service_id; names, pictures and specs are read from there, and only prices and state are kept
 * in the product. add and edit both pass through readPrices, which keeps prices within the
 * catalogue's ranges.
 */
import { refuse } from '../answer.ts'
import { listOf, nextId, ownRows, remove, rowOf, type Body, type SentTo, type Calls } from '../area.ts'
import type { Firm } from '../firm.ts'
import { serviceOf, startPrice } from '../rules/services.ts'
import {
  specSeparator,
  type CatalogueService,
  type ServiceProduct,
  type Spec,
} from '../records/service-products.ts'

/** 1 one price for the whole service, 2 one for each spec. */
const layoutOf = ({ specs }: CatalogueService) => (specs.length ? 2 : 1)

function productRow(firm: Firm, product: ServiceProduct) {
  const { name, list_pic } = serviceOf(firm, product)
  const { id, person_id, service_id, is_forbid } = product
  // Counts only the orders for this service that this lawyer took, not those of colleagues who
  // sell the same one.
  const orders = firm.orders.filter(
    (order) => order.service_id === service_id && order.taker_id === person_id,
  )
  // A product can be deleted only while it is off the shelf, and one that is forbidden can be
  // neither edited nor put back, though it can still be taken off.
  const onShelf = product.switch === 1
  return {
    id,
    name,
    list_pic,
    price: startPrice(product),
    order_count: orders.length,
    is_forbid: is_forbid ? 1 : 0,
    switch: product.switch,
    button_option: { del: !onShelf, edit: !is_forbid, on_shelf: !onShelf && !is_forbid, off_shelf: onShelf },
  }
}

const choicesOf = ({ name }: Spec) => name.split(specSeparator)

/** The groups of which each spec takes one option. */
const specGroups = ({ id, specs_names, specs }: CatalogueService) =>
  specs_names.split(specSeparator).map((name, place) => {
    // The place of a group in specs_names is also the place of its option in each spec's name, so
    // both must keep the same order. The Set drops options that recur across specs.
    const options = [...new Set(specs.map((spec) => choicesOf(spec)[place]))]
    return {
      name,
      son_list: options.map((option, index) => ({ id: id * 100 + place * 10 + index, name: option })),
    }
  })

/** What a product costs in each combination that is offered. */
function specPrices(firm: Firm, product: ServiceProduct) {
  const service = serviceOf(firm, product)
  const groups = specGroups(service)
  // Specs with status 0 are left out of the offers, but their options still appear in specs_list.
  const specs_price_list = product.specs_prices
    .filter(({ status }) => status)
    .map(({ id, price }) => {
      const choices = choicesOf(rowOf(service.specs, id))
      // The find cannot miss, as the groups were built from the names of these same specs. For
      // service 7, the first option of group one is 700 and the third of group two 712, which
      // gives the code "700-712".
      const ids = groups.map(
        ({ son_list }, place) => son_list.find(({ name }) => name === choices[place])!.id,
      )
      return { id, price, code: ids.join('-') }
    })
  // The first offered spec is the preselected one. There has to be one, which readPrices ensures
  // by refusing a product without any.
  const [{ id, price, code }] = specs_price_list
  return {
    list_pic: service.list_pic,
    unit: service.unit,
    specs_list: groups,
    specs_price_list,
    default_info: {
      id,
      specs_ids: code.split('-').map(Number),
      specs_names: rowOf(service.specs, id).name,
      price,
    },
  }
}

/** The prices that a lawyer set, each within its range. */
function readPrices(
  { range, specs }: CatalogueService,
  { no_specs_price, has_specs_price_info }: SentTo<'/v1/user/app/service/add' | '/v1/user/app/service/edit'>,
) {
  // Both limits are allowed values: with a range of 100 to 500, "100" passes and "99" is refused,
  // as is a missing price.
  const check = (price: unknown, allowed: number[]) =>
    price && Number(price) >= allowed[0] && Number(price) <= allowed[1]
      ? String(price)
      : refuse('设置的价格不在区间价格内')
  // A service with a range has one price for the whole, and any spec prices sent along are
  // ignored.
  if (range) return { no_specs_price: check(no_specs_price, range), specs_prices: [] }
  const specs_prices = listOf(has_specs_price_info).map((entry) => {
    // Object turns null or undefined into an empty object, so that taking it apart does not throw.
    const { id, price, status } = Object(entry) as Body
    const spec = rowOf(specs, id)
    // The price of a spec that is switched off is kept as text without a check against its range.
    return Number(status)
      ? { id: spec.id, price: check(price, spec.range), status: 1 }
      : { id: spec.id, price: String(price ?? ''), status: 0 }
  })
  if (!specs_prices.some(({ status }) => status)) refuse('规格价格不能为空')
  return { no_specs_price: '', specs_prices }
}

export const calls: Calls = {
  '/v1/user/app/service/get_list': (_, { firm, me }) => ({
    list: ownRows(firm.serviceProducts, me).map((product) => productRow(firm, product)),
  }),
  '/v1/user/app/service/set_switch'(body, { firm, me }) {
    const product = rowOf(ownRows(firm.serviceProducts, me), body.id)
    const wanted = Number(body.switch) ? 1 : 0
    // Only putting on the shelf is refused; a forbidden product can always be taken off.
    if (wanted && product.is_forbid) refuse('服务已被平台关闭，不能上架')
    product.switch = wanted
  },
  '/v1/user/app/service/del'({ id }, { firm, me }) {
    const product = rowOf(ownRows(firm.serviceProducts, me), id)
    if (product.switch) refuse('请先下架该服务')
    remove(firm.serviceProducts, product)
  },
  '/v1/user/app/service/detail'({ id }, { firm, me }) {
    const product = rowOf(ownRows(firm.serviceProducts, me), id)
    const service = serviceOf(firm, product)
    return {
      id: product.id,
      relate_id: service.id,
      name: service.name,
      list_pic: service.list_pic,
      has_specs: layoutOf(service),
      no_specs_price: product.no_specs_price,
      has_specs_price_info: product.specs_prices.map((entry) => ({
        ...entry,
        name: rowOf(service.specs, entry.id).name,
      })),
      unit_text: service.unit,
      category_id: service.category_id,
    }
  },
  /** What can be offered to a client. */
  '/v1/user/app/service/get_up_info': (_, { firm, me }) =>
    ownRows(firm.serviceProducts, me)
      .filter((product) => product.switch)
      .map((product) => productRow(firm, product)),
  '/v1/user/app/service/get_specs_info'({ id }, { firm, me }) {
    const product = rowOf(ownRows(firm.serviceProducts, me), id)
    return product.specs_prices.length ? specPrices(firm, product) : refuse('该服务没有规格')
  },

  /** A service that the lawyer sells already cannot be chosen again. */
  '/v1/user/app/service/get_set_list': (_, { firm, me }) => ({
    list: firm.serviceCatalogue.map(({ id, name, list_pic }) => ({
      id,
      name,
      list_pic,
      is_forbid: ownRows(firm.serviceProducts, me).some(({ service_id }) => service_id === id) ? 1 : 0,
    })),
  }),
  '/v1/user/app/service/get_set_specs_info'({ id }, { firm }) {
    const service = rowOf(firm.serviceCatalogue, id)
    return {
      has_specs: layoutOf(service),
      no_specs_price_range: service.range,
      specs_names: service.specs_names,
      has_specs_price_info: service.specs.map((spec) => ({
        id: spec.id,
        specs_group_name: spec.name,
        price_range: spec.range,
        price: spec.price,
      })),
      unit: service.unit,
    }
  },
  '/v1/user/app/service/add'(body, { firm, me }) {
    const service = rowOf(firm.serviceCatalogue, body.relate_id)
    // One person can have each catalogue service once, the same rule that get_set_list shows as
    // is_forbid.
    if (ownRows(firm.serviceProducts, me).some(({ service_id }) => service_id === service.id))
      refuse('该服务已创建')
    // The product goes straight on the shelf. readPrices runs while the new row is built, so a
    // refused price adds nothing.
    firm.serviceProducts.push({
      id: nextId(),
      person_id: me.id,
      service_id: service.id,
      ...readPrices(service, body),
      is_forbid: false,
      switch: 1,
    })
  },
  '/v1/user/app/service/edit'(body, { firm, me }) {
    const product = rowOf(ownRows(firm.serviceProducts, me), body.id)
    const service = rowOf(firm.serviceCatalogue, body.relate_id)
    // The prices are read before anything is assigned, so a refusal leaves the product as it was.
    // The service may change along with them.
    Object.assign(product, { service_id: service.id, ...readPrices(service, body) })
  },
}
