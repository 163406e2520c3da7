/*
 * Builds a lawyer's business card for its owner and for clients, and records who looks at it. Card
 * row, profile, department and branch are joined on each read; `cardOf` blanks the hidden
 * sections, while `editableCard` keeps them and hands out `show_set` too. `visitCard` appends to
 * `firm.cardVisits`, which `visitsOf` narrows by person, source and period and `visitorsOf`
 * reduces to a number of distinct visitors.
 */
import dayjs from 'dayjs'
import type { CardSections, LawyerCardEditForm, LawyerCardRecord } from '../../src/api/card-record.ts'
import { listOf, rowOf, type Body, type SentTo } from '../area.ts'
import type { Firm } from '../firm.ts'
import { cardSections, type CardVisit } from '../records/business-cards.ts'
import type { Person } from '../records/people.ts'
import { branchOf } from './organisation.ts'
import { expertiseOf, lawfirmInformation, ownerOf } from './profiles.ts'

/** Where visitors come from: a card's picture, a card's link, the lawyer's home page. */
export const cardSources = [
  { code: 3, name: '名片图片' },
  { code: 4, name: '名片链接' },
  { code: 5, name: '个人主页' },
]
export const visitTypes = ['浏览', '分享', '咨询'].map((name, index) => ({
  code: index + 1,
  name,
}))

/**
 * Codes are positions in the list, so they depend on `is_lawyer`: the department is code 3 for a
 * lawyer and 2 for anyone else. A card's `duty_id` holds these codes, so reordering the list
 * changes which duties existing cards show.
 */
export const dutiesOf = (firm: Firm, { duty_name, is_lawyer, department_id }: Person) =>
  [duty_name, ...(is_lawyer ? ['执业律师'] : []), `${rowOf(firm.departments, department_id).name}成员`].map(
    (name, index) => ({ code: index + 1, name }),
  )

const practiceOf = (firm: Firm, { id, practice_year }: Person) => {
  const { practice_number, education_text } = rowOf(firm.profiles, id)
  return {
    practice_year: practice_year || '',
    practice_number,
    education_text,
  }
}

/** The card as others see it, without what its owner hides. */
export function cardOf(firm: Firm, person: Person): LawyerCardRecord {
  const { id, avatar, phone, email, duty_id, show_set, ...sections } = rowOf(firm.businessCards, person.id)
  const practice = practiceOf(firm, person)
  const { address, lng, lat } = branchOf(firm, person.department_id)
  // The name must match one in `cardSections` exactly; for an unknown one `find` gives undefined
  // and reading `code` throws.
  const isShown = (name: string) => show_set.includes(cardSections.find((each) => each.name === name)!.code)
  const shownText = (name: string, text: string) => (isShown(name) ? text : '')
  const shownList = <Row>(name: string, rows: Row[]) => (isShown(name) ? rows : [])
  // Name, duties, contact details and `practice_number` are shown whatever `show_set` says. Hidden
  // texts become empty strings and hidden lists empty arrays, so the record keeps its shape.
  return {
    basic: {
      name: person.name,
      avatar,
      duty: dutiesOf(firm, person).filter(({ code }) => duty_id.includes(code)),
      phone,
      email,
      lawfirm_information: { ...lawfirmInformation(firm, person), address, lng, lat },
    },
    practice_info: {
      ...practice,
      practice_year: isShown('执业年限') ? practice.practice_year : '',
      education_text: shownText('学历资质', practice.education_text),
    },
    lawyer_introduce: shownText('个人简介', sections.lawyer_introduce),
    incident_list: shownList('业务专长', sections.incident_list),
    social_duty_list: shownList('社会职务', sections.social_duty_list),
    honor_list: shownList('荣誉奖励', sections.honor_list),
    case: shownText('代表案例', sections.case),
    main_book: shownText('主要著作', sections.main_book),
    wechat_img: shownText('微信', sections.wechat_img),
  }
}

export function editableCard(firm: Firm, me: Person): LawyerCardEditForm {
  const { id, avatar, phone, email, duty_id, ...card } = rowOf(firm.businessCards, me.id)
  return {
    ...card,
    basic: { avatar, phone, email, duty_id },
    practice_info: practiceOf(firm, me),
  }
}

/** The sections that a form sends, each in its own shape. */
export const readSections = (
  body: SentTo<'/v1/user/api/lawyer/card_edit'>,
): Omit<CardSections, 'wechat_img'> => ({
  lawyer_introduce: String(body.lawyer_introduce ?? ''),
  case: String(body.case ?? ''),
  main_book: String(body.main_book ?? ''),
  incident_list: listOf(body.incident_list).map((area) => {
    // `Object(null)` is an empty object, so a null item can be destructured without throwing.
    const { code, name } = Object(area)
    return { code: Number(code), name: String(name) }
  }),
  social_duty_list: listOf(body.social_duty_list).map((duty) => {
    const { name, mechanism, start_end_time } = Object(duty)
    return {
      name: String(name),
      mechanism: String(mechanism),
      start_end_time: listOf(start_end_time).map(String),
    }
  }),
  honor_list: listOf(body.honor_list).map((honour) => ({
    name: String(Object(honour).name),
  })),
})

/**
 * The card as a client sees it, who is counted. Whoever names no source comes from the home page, and reads what the
 * lawyer tells there.
 */
export function visitCard(firm: Firm, id: string, { source, visitor }: Body): LawyerCardRecord {
  const person = ownerOf(firm, id)
  // Type 1 is the code of 浏览 in `visitTypes`. A source that is missing, zero or not a number is
  // stored as 5, the home page.
  firm.cardVisits.push({
    person_id: person.id,
    type: 1,
    source: Number(source) || 5,
    visitor: String(visitor),
    createtime: dayjs().unix(),
  })
  const card = cardOf(firm, person)
  if (source) return card
  // Without a source, the introduction obeys `hiddenBlocks` instead of the card's `show_set`, and
  // it and the expertise replace what the card holds.
  const isHidden = firm.hiddenBlocks.get(person.id)?.has('introduce')
  const lawyer_introduce = isHidden ? '' : rowOf(firm.profiles, person.id).lawyer_introduce
  return { ...card, lawyer_introduce, incident_list: expertiseOf(firm, person) }
}

/** The visits of a period from one source, or of all time and from everywhere. */
export function visitsOf(
  { cardVisits }: Firm,
  me: Person,
  {
    start_end_time,
    source,
  }: SentTo<'/v1/user/api/lawyer/card_stat_total' | '/v1/user/api/lawyer/card_stat_list'>,
) {
  // A bound that is absent stays undefined and is not applied below. The last day counts in full:
  // a period ending on 2024-03-02 takes in a visit at 23:30 that day.
  const [first, last] = listOf(start_end_time).map((day) => dayjs(String(day)))
  return cardVisits.filter(
    (visit) =>
      visit.person_id === me.id &&
      (!source || visit.source === Number(source)) &&
      (!first || visit.createtime >= first.unix()) &&
      (!last || visit.createtime <= last.endOf('day').unix()),
  )
}

/**
 * Repeat visits count once: five visits by two visitors give 2.
 */
export const visitorsOf = (visits: CardVisit[]) => new Set(visits.map(({ visitor }) => visitor)).size
