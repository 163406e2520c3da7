import { app, BaseApi } from './base'

export class EsignApi extends BaseApi {
  constructor() {
    super('esign')
  }

  getOrgSealsManageUrl = this.call()('v1/user/api/esign/get_org_seals_manage_url', app)
  getOrgAuthUrl = this.call()('v1/user/api/esign/get_org_auth_url', app)
  electronicSeal = this.call()('esign/electronic_seal')
  electronicDetail = this.call<{ url: string }>()('esign/electronic_detail')
  continueElectronic = this.call()('esign/continue_electronic')
  cancelElectronicThird = this.call()('esign/cancel_electronic_third')
  urgeElectronic = this.call()('esign/urge_electronic')
  esginUploadFile = this.call()('v1/user/api/esign/esgin_upload_file', app)
  getPersonIdentityInfo = this.call()('esign/get_person_identity_info')
  getPsnAuthUrl = this.call()('esign/get_psn_auth_url')
}
