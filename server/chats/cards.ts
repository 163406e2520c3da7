/*
 * Builds one sample letter for each kind of card, filled from records of the firm so that ids,
 * prices and pictures match what the app opens from them. The order, service, colleague and group
 * are looked up first, then the letters are listed with sender, receiver and age.
 */
import type { Firm } from '../firm.ts'
import { noticeAccount } from '../messaging.ts'
import { platformPrice } from '../rules/services.ts'
import { customLetter, type Letter } from './letter.ts'

const [lawyer, buyer, asker, waiting, organiser] = ['沈亦舟', '李望舒', '冯知微', '谢以南', '顾念慈']

/** What clients, the online desk and groups bring into a chat beside words. */
export function cards(firm: Firm): Letter[] {
  const { orders, clients, serviceCatalogue, people, groups } = firm
  // The lookups here assume a hit: renaming or removing one of these records makes this function
  // throw when it reads the missing object.
  const client = clients.find(({ name }) => name === buyer)!
  // The first order of the buyer serves both order cards, and its service must still be in the
  // catalogue.
  const order = orders.find(({ client_id }) => client_id === client.id)!
  const [product, bought] = [serviceCatalogue[0], serviceCatalogue.find(({ id }) => id === order.service_id)!]
  const colleague = people.find(({ name }) => name === '江语桐')!
  const group = groups.find(({ name }) => name === '民商事诉讼部')!
  // The list is not sorted by age: the shared group at 9100 comes after the matched lawyer at 10.
  // The `conversation_id` of the matched lawyer has the form that dialogNamed in conversations.ts
  // takes apart.
  return [
    customLetter(lawyer, buyer, 9690, ['order-message', '[订单]'], {
      id: order.id,
      name: bought.name,
      pic: bought.list_pic,
      price: order.price,
      specs: order.item_name,
      status: 2,
      orderNo: order.order_no,
      unit: bought.unit,
      source: 'lawyer',
    }),
    customLetter(buyer, lawyer, 9600, ['phone', '[通话]'], { type: 'onCallEnd', totalTime: '12:08' }),
    customLetter(lawyer, buyer, 9595, ['phone', '[通话]'], { type: 'onUserNoResponse' }),
    customLetter(buyer, lawyer, 9500, ['system-text', '用户已对您进行评价。'], { type: 'evaluate-laywer' }),
    customLetter(lawyer, buyer, 9400, ['order', '[订单]'], {
      order_id: order.id,
      image_url: bought.list_pic,
      title: bought.name,
      price: order.price,
      status: 1,
    }),
    customLetter(asker, lawyer, 76, ['product', '[服务]'], {
      id: product.id,
      image_url: product.list_pic,
      title: product.name,
      price: platformPrice(product),
    }),
    customLetter(noticeAccount, waiting, 10, ['lawyer', '[匹配律师]'], {
      conversation_id: `C2C${colleague.id}`,
      avatar: colleague.avatar,
      nickname: colleague.name,
      practice_year: colleague.practice_year,
    }),
    customLetter(organiser, lawyer, 9100, ['share-group', '[分享群聊]'], {
      group_id: group.id,
      group_name: group.name,
      user: organiser,
    }),
  ]
}
