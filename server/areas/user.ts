import { host, refuse } from '../answer.ts'
import { rowOf, type Calls, type OpenCalls } from '../area.ts'
import { pictureAt } from '../files.ts'
import { hasRole } from '../rules/cases.ts'
import { ownOrders } from '../rules/orders.ts'
import { colleague } from '../rules/organisation.ts'
import { expertiseNames, ownerOf, userProfile } from '../rules/profiles.ts'

/** Of what is shared. */
const lawyer = 5

/** The rest is for everybody. */
const lawyersRights = ['project', 'project/add', 'businessCard']

/** The app also reports itself online before anybody has signed in. */
export const open: OpenCalls = { '/v1/user/app/user/set_login_status': () => null }

export const calls: Calls = {
  '/v1/user/app/user/mine': (_, { firm, me }) => ({
    ...colleague(firm, me),
    service_order_count: ownOrders(firm, me).length,
    my_answer_count: firm.answers.filter(({ person_id }) => person_id === me.id).length,
  }),
  '/v1/user/app/user/qrcode': (_, { me }) => `${host}/mini/invite/${me.id}.svg`,
  /** Assistants find the cases that they work on. */
  '/v1/user/app/user/check_right_app': ({ right }, { firm, me }) =>
    me.is_lawyer ||
    !lawyersRights.includes(String(right)) ||
    (right === 'project' && firm.cases.some((each) => hasRole(each, me))),
  '/v1/user/app/user/detail': ({ id }, { firm, me }) => userProfile(firm, me, ownerOf(firm, id)),
  /** Holds only what changes. The business card goes on showing the same portrait if it did before. */
  '/v1/user/app/user/update_detail'({ avatar, lawyer_introduce, incident_list }, { firm, me }) {
    if ((avatar ?? lawyer_introduce ?? incident_list) === undefined) refuse('没有可保存的内容')
    if (avatar) {
      const card = rowOf(firm.businessCards, me.id)
      const portrait = pictureAt(firm, avatar, me.avatar)
      if (card.avatar === me.avatar) card.avatar = portrait
      me.avatar = portrait
    }
    if (lawyer_introduce !== undefined)
      rowOf(firm.profiles, me.id).lawyer_introduce = String(lawyer_introduce)
    if (incident_list) me.expertise_names = expertiseNames(firm, incident_list)
  },
  /** The code of an article, a video or a lawyer. */
  '/v1/user/mini/user/get_wx_mini_code': ({ id, from_content_type }, { firm }) =>
    Number(from_content_type) === lawyer
      ? `${host}/mini/card/${ownerOf(firm, id).id}?source=3`
      : `${host}/mini/creation/${rowOf(firm.creations, Number(id)).id}`,
}
