/*
 * Lets a lawyer read and edit his business card and see how often it was viewed, shared and used
 * for a consultation. The card is found under the person's own id, so the edits reach only the
 * caller's card. The statistics both start from `visitsOf` and split its result by visit type,
 * either in total or by day.
 */
import dayjs from 'dayjs'
import { host, refuse } from '../answer.ts'
import { numbersOf, rowOf, textOf, type Calls } from '../area.ts'
import { pictureAt } from '../files.ts'
import {
  cardOf,
  cardSources,
  dutiesOf,
  editableCard,
  readSections,
  visitorsOf,
  visitsOf,
  visitTypes,
} from '../rules/business-cards.ts'
import { ownerOf } from '../rules/profiles.ts'
import { cardSections, type CardVisit } from '../records/business-cards.ts'

export const calls: Calls = {
  '/v1/user/api/lawyer/card': ({ id }, { firm, me }) => cardOf(firm, id ? ownerOf(firm, id) : me),
  '/v1/user/api/lawyer/card_edit_post': (_, { firm, me }) => editableCard(firm, me),
  '/v1/user/api/lawyer/card_edit'(body, { firm, me }) {
    const basic = Object(body.basic)
    const phone = textOf(basic.phone)
    if (!phone) refuse('请输入手机号')
    // Looked up after the phone check, so a refused edit changes nothing.
    const card = rowOf(firm.businessCards, me.id)
    // The whole literal is evaluated before the assignment, so `pictureAt` still receives the
    // card's previous pictures. The sections are spread first; the fields named after them win if
    // both carry the same key.
    Object.assign(card, {
      ...readSections(body),
      phone,
      email: String(basic.email ?? ''),
      duty_id: numbersOf(basic.duty_id),
      show_set: numbersOf(body.show_set),
      avatar: pictureAt(firm, basic.avatar, card.avatar),
      wechat_img: pictureAt(firm, body.wechat_img, card.wechat_img),
    })
  },
  '/v1/user/api/lawyer/card_hidden'({ list }, { firm, me }) {
    // The list replaces the old one and names the sections to show; whatever is left out becomes
    // hidden.
    rowOf(firm.businessCards, me.id).show_set = numbersOf(list)
  },
  '/v1/user/api/lawyer/card_option': () => ({
    show_set: cardSections,
    source: cardSources,
    type: visitTypes,
  }),
  '/v1/user/api/lawyer/duty': (_, { firm, me }) => dutiesOf(firm, me),
  '/v1/user/api/lawyer/card_mini_code': ({ id, source }, { firm }) => ({
    url: `${host}/mini/card/${ownerOf(firm, id).id}?source=${Number(source)}`,
  }),

  '/v1/user/api/lawyer/card_stat_total'(body, { firm, me }) {
    const visits = visitsOf(firm, me, body)
    // Taken apart by position: `visitTypes` has to list views, shares and consultations in this
    // order, or the totals land under the wrong names.
    const [views, shares, consultations] = visitTypes.map(({ code }) =>
      visits.filter(({ type }) => type === code),
    )
    return {
      view_total: views.length,
      view_user: visitorsOf(views),
      share_total: shares.length,
      share_user: visitorsOf(shares),
      consult_total: consultations.length,
      consult_user: visitorsOf(consultations),
    }
  },
  /** The newest day first. */
  '/v1/user/api/lawyer/card_stat_list'({ type, ...body }, { firm, me }) {
    const visits = visitsOf(firm, me, body).filter((visit) => visit.type === Number(type))
    // The calendar day serves as the key for both collecting the dates and counting below.
    const dayOf = ({ createtime }: CardVisit) => dayjs.unix(createtime).format('YYYY-MM-DD')
    // The set leaves each day once, and string order equals date order in this format. Two visits
    // on 4 March and one on 3 March give two rows, with `num` 2 and then 1. A day without visits
    // gets no row.
    return [...new Set(visits.map(dayOf))]
      .sort()
      .reverse()
      .map((date) => {
        const those = visits.filter((visit) => dayOf(visit) === date)
        return { date, num: those.length, user: visitorsOf(those) }
      })
  },
}
