/*
 * Handles the passing of a client between colleagues: a request to join in, which its receiver
 * passes or rejects, and a transfer, which can only be read here. Each call gets its record from
 * `handoverOf`, which checks the kind and that the caller is one of the two people concerned. The
 * reading calls then combine `headed` and `namesOf` with their own fields. The deciding call
 * changes the status, on approval also the client's `admin_id`, and tells the applicant.
 */
import type { ClientJoinIn, ClientTransfer } from '../../src/api/client.ts'
import { APPROVE_STATUS_ENUM } from '../../src/api/case-enums.ts'
import { answerWith, refuse } from '../answer.ts'
import { headerOf } from '../rules/approvals.ts'
import { rowOf, type SentTo, type Calls } from '../area.ts'
import type { Firm } from '../firm.ts'
import { tell } from '../rules/notifications.ts'
import type { ClientHandover } from '../records/client-handovers.ts'
import type { Person } from '../records/people.ts'

const { DaiShenPi, YiTongGuo, YiTuiHui } = APPROVE_STATUS_ENUM

const statuses: Record<number, string> = {
  [DaiShenPi]: '待审批',
  [YiTongGuo]: '已通过',
  [YiTuiHui]: '已拒绝',
}
const titles = { join_in: '客户接入申请', transfer: '客户转让' }

function handoverOf(
  { clientHandovers }: Firm,
  me: Person,
  {
    id,
  }: SentTo<
    | '/api/client/join_in_client_info'
    | '/api/client/join_in_client_operate'
    | '/api/client/join_in_client_detail'
  >,
  wanted: ClientHandover['kind'],
) {
  const found = rowOf(clientHandovers, Number(id))
  // Only the receiver and the applicant may see a handover. Anyone else, or a call for the other
  // kind, gets the same refusal, worded as if the record did not exist.
  const isConcerned = found.to_id === me.id || found.admin_id === me.id
  return found.kind === wanted && isConcerned ? found : refuse('该记录不存在或已被删除')
}

/**
 * `headerOf` receives the whole handover, with a title chosen by its kind and its `time` under the
 * name `create_time`.
 */
const headed = (firm: Firm, handover: ClientHandover) => ({
  header: headerOf(firm, { ...handover, type_text: titles[handover.kind], create_time: handover.time }),
})

const namesOf = ({ people, clients }: Firm, { admin_id, client_id }: ClientHandover) => ({
  admin_name: rowOf(people, admin_id).name,
  client_name: rowOf(clients, client_id).name,
})

export const calls: Calls = {
  '/api/client/join_in_client_info'(body, { firm, me }) {
    const handover = handoverOf(firm, me, body, 'join_in')
    const { status, to_id, time } = handover
    // `operate` is true only for the receiver and only while the request is pending, the same
    // condition that the deciding call checks again. The applicant gets the same details without
    // it.
    return answerWith(headed(firm, handover), {
      ...namesOf(firm, handover),
      operate: status === DaiShenPi && to_id === me.id,
      create_time: time,
      status_text: statuses[status],
    } satisfies ClientJoinIn)
  },
  '/api/client/join_in_client_operate'(body, caller) {
    const { firm, me } = caller
    const handover = handoverOf(firm, me, body, 'join_in')
    const { id, admin_id, client_id, to_id, status } = handover
    // The first decision moves the status away from pending, so a second one ends here and cannot
    // reassign the client. An applicant who tries to decide gets the same refusal.
    if (to_id !== me.id || status !== DaiShenPi) refuse('该申请已处理')
    // Any result other than 'pass' counts as a rejection.
    const isPassed = body.result === 'pass'
    handover.status = isPassed ? YiTongGuo : YiTuiHui
    const client = rowOf(firm.clients, client_id)
    // Only approval hands the client to the applicant; a rejection leaves `admin_id` as it was.
    if (isPassed) client.admin_id = admin_id
    tell(caller, admin_id, {
      category: 'business',
      type_code: 'join_in_client',
      type_name: titles.join_in,
      title: `您申请接入客户“${client.name}”${isPassed ? '已通过' : '被拒绝'}`,
      relate_id: id,
    })
  },
  '/api/client/join_in_client_detail'(body, { firm, me }) {
    // Despite its path, this call reads transfers; a join-in request with this id is refused.
    const handover = handoverOf(firm, me, body, 'transfer')
    return answerWith(headed(firm, handover), {
      ...namesOf(firm, handover),
      pass_time: handover.time,
    } satisfies ClientTransfer)
  },
}
