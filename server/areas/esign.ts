/*
 * Runs the electronic signing of library files, with its progress kept on the seal of the entry. A
 * person has to be in verifiedPeople before signing can start or go on, and get_psn_auth_url puts
 * them there. Pages of the signing service are given back as addresses built from an id.
 */
import type { DocButtonOption } from '../../src/api/library-record.ts'
import { host, refuse } from '../answer.ts'
import { listOf, type SentTo, type Calls, type Caller } from '../area.ts'
import { entryFor } from '../rules/library-rows.ts'
import { startSigning } from '../rules/seals.ts'

/** A page of the signing service. */
const pageOf = (place: unknown) => `${host}/h5/esign/${place}`

/**
 * The action goes to entryFor, so each handler asks for the file under the button it stands for. A
 * file without a seal is refused.
 */
const sealOf = (att_id: unknown, { firm, me }: Caller, action: keyof DocButtonOption) => {
  const { entry } = entryFor(firm, me, att_id, action)
  return entry.seal ?? refuse('该文件尚未申请用印')
}

/**
 * Starting and continuing differ just in the action, so both handlers are made here.
 */
const signing =
  (action: keyof DocButtonOption) =>
  (body: SentTo<'/api/esign/electronic_seal' | '/api/esign/continue_electronic'>, caller: Caller) => {
    // This comes before the seal is looked up, so a refused person leaves it unchanged.
    if (!caller.firm.verifiedPeople.includes(caller.me.id)) refuse('请先完成实名认证')
    startSigning(sealOf(body.att_id, caller, action), listOf(body.list), caller.me.id)
    return { signFlowInitiateLongUrl: pageOf(Number(body.att_id)) }
  }

export const calls: Calls = {
  '/api/esign/get_person_identity_info': (_, { firm, me }) => ({
    realnameStatus: firm.verifiedPeople.includes(me.id) ? 1 : 0,
  }),
  /** Whoever has got the address counts as verified, so that the next try can go on. */
  '/api/esign/get_psn_auth_url'(_, { firm, me }) {
    firm.verifiedPeople.push(me.id)
    return { authUrl: pageOf(`identity-${me.id}`) }
  },
  '/v1/user/api/esign/esgin_upload_file'({ att_id }, { firm, me }) {
    const { id, seal } = entryFor(firm, me, att_id, 'download').entry
    const file_id = `file-${id}`
    // The id derives from the entry, 42 giving file-42, so repeated uploads agree. It is returned
    // even when there is no seal to store it on.
    if (seal) seal.file_id = file_id
    return { file_id }
  },
  '/api/esign/electronic_seal': signing('electronic_seal'),
  '/api/esign/continue_electronic': signing('continue_electronic'),
  '/api/esign/cancel_electronic_third'(body, caller) {
    // The seal is changed in place, and its other fields, such as file_id, stay.
    Object.assign(sealOf(body.att_id, caller, 'cancel_electronic_third'), {
      stamp_status: 0,
      used_by: undefined,
    })
  },
  '/api/esign/urge_electronic': (body, caller) => void sealOf(body.att_id, caller, 'urge_electronic'),
  /** A notice names the signing, a library the file. */
  '/api/esign/electronic_detail'(body, caller) {
    // Called for its refusals alone; the address needs no more than the number.
    if (body.att_id) sealOf(body.att_id, caller, 'electronic_detail')
    return { url: pageOf(Number(body.att_id ?? body.id)) }
  },
}
