import { app, BaseApi, type Id } from './base'

/** Who signs a file beside the law firm. */
export interface Signatory {
  /** The party that was chosen; empty when the name was typed. */
  id: number | ''
  /** 1 a person, 2 an organisation. */
  type: number
  name: string
  mobile: string
  id_number: string
  /** Who signs for the organisation. */
  contact_name: string
}

export interface SigningParty {
  id: number
  type: number
  name: string
  contact_list: { name: string; mobile: string }[]
}

export interface SealInfo {
  /** The law firm's own company. */
  branch_id: number
  branch_name: string
  /** Empty until the signing service has the file. */
  file_id: string
  list: Signatory[]
  /** Whom the user can choose from; without any he types. */
  option_list: SigningParty[]
}

/** A file with those who are to sign it. */
export interface SigningRequest {
  branch_id?: Id
  att_id: Id
  file_id?: Id
  list: Signatory[]
}

interface SigningStart {
  signFlowInitiateLongUrl: string
}

export class EsignApi extends BaseApi {
  constructor() {
    super('esign')
  }

  getOrgSealsManageUrl = this.call()('v1/user/api/esign/get_org_seals_manage_url', app)
  getOrgAuthUrl = this.call()('v1/user/api/esign/get_org_auth_url', app)
  electronicSeal = this.call<SigningStart, SigningRequest>()('esign/electronic_seal')
  electronicDetail = this.call<{ url: string }, { att_id?: Id; id?: Id }>()('esign/electronic_detail')
  continueElectronic = this.call<SigningStart, SigningRequest>()('esign/continue_electronic')
  cancelElectronicThird = this.call<unknown, { att_id: Id }>()('esign/cancel_electronic_third')
  urgeElectronic = this.call<unknown, { att_id: Id }>()('esign/urge_electronic')
  esginUploadFile = this.call<{ file_id: string }, { att_id: Id }>()(
    'v1/user/api/esign/esgin_upload_file',
    app,
  )
  getPersonIdentityInfo = this.call<{ realnameStatus: number }>()('esign/get_person_identity_info')
  getPsnAuthUrl = this.call<{ authUrl: string }>()('esign/get_psn_auth_url')
}
