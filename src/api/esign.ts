import { app, BaseApi } from './base'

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

interface SigningStart {
  signFlowInitiateLongUrl: string
}

export class EsignApi extends BaseApi {
  constructor() {
    super('esign')
  }

  getOrgSealsManageUrl = this.call()('v1/user/api/esign/get_org_seals_manage_url', app)
  getOrgAuthUrl = this.call()('v1/user/api/esign/get_org_auth_url', app)
  electronicSeal = this.call<SigningStart>()('esign/electronic_seal')
  electronicDetail = this.call<{ url: string }>()('esign/electronic_detail')
  continueElectronic = this.call<SigningStart>()('esign/continue_electronic')
  cancelElectronicThird = this.call()('esign/cancel_electronic_third')
  urgeElectronic = this.call()('esign/urge_electronic')
  esginUploadFile = this.call<{ file_id: string }>()('v1/user/api/esign/esgin_upload_file', app)
  getPersonIdentityInfo = this.call<{ realnameStatus: number }>()('esign/get_person_identity_info')
  getPsnAuthUrl = this.call<{ authUrl: string }>()('esign/get_psn_auth_url')
}
