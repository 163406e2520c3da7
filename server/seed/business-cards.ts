/*
 * Gives each person a business card and each lawyer a history of card visits. A card merges the
 * person with the profile of the same id, so each person needs a profile beforehand. Visits are
 * computed from their index instead of drawn at random, which keeps the mix the same on each run.
 */
import { host } from '../answer.ts'
import { ago } from '../day-time.ts'
import type { Seed } from '../firm.ts'
import { cardSections } from '../records/business-cards.ts'
import { expertiseOf } from '../rules/profiles.ts'

/**
 * Spread last into the card of 1001, where its wechat_img replaces the empty default.
 */
const own = {
  social_duty_list: [
    {
      mechanism: '浙江省律师协会',
      name: '建设工程专业委员会副主任',
      start_end_time: ['2022-04-01', '2026-03-31'],
    },
    {
      mechanism: '杭州仲裁委员会',
      name: '仲裁员',
      start_end_time: ['2021-01-01', '2026-12-31'],
    },
  ],
  honor_list: [{ name: '浙江省优秀律师' }, { name: '杭州市律师行业先进个人' }],
  case: '某市轨道交通工程款纠纷案，标的额1.2亿元，经调解全额受偿。\n某制造企业股东知情权纠纷案，入选省律协典型案例。',
  main_book: '《建设工程合同纠纷实务问答》',
  wechat_img: `${host}/mini/card/1001?source=3`,
}
const nothing = {
  social_duty_list: [],
  honor_list: [],
  case: '',
  main_book: '',
}

/**
 * Visit ages run from 1 to 2160 hours. As 37 shares no factor with 2160, even the 420 visits of
 * 1001 fall into different hours; by type they split into 42, 84 and 294.
 */
const days = 90

const seed: Seed = {
  businessCards: (firm) =>
    firm.people.map((person) => {
      const { email, lawyer_introduce } = firm.profiles.find(({ id }) => id === person.id)!
      return {
        id: person.id,
        avatar: person.avatar,
        phone: person.mobile,
        email,
        duty_id: [1],
        show_set: cardSections.map(({ code }) => code),
        lawyer_introduce,
        incident_list: expertiseOf(firm, person),
        wechat_img: '',
        ...(person.id === 1001 ? own : nothing),
      }
    }),
  /** Fewer ask for advice than share a card, and fewer share it than look at it. */
  cardVisits: ({ people }) =>
    people
      .filter(({ is_lawyer }) => is_lawyer)
      .flatMap(({ id }) =>
        Array.from({ length: id === 1001 ? 420 : 40 }, (_, index) => ({
          person_id: id,
          type: [3, 2, 1, 1, 1, 2, 1, 1, 1, 1][index % 10],
          source: 3 + ((index * 7) % 3),
          visitor: `访客${(index * 13) % 157}`,
          createtime: ago(((index * 37) % (days * 24)) + 1, 'hour').unix(),
        })),
      ),
}
export default seed
