import { app, BaseApi } from './base'
import { request } from './request'
import { uploadToServer } from './upload'

export class CommonApi extends BaseApi {
  constructor() {
    super('common')
  }

  getCategoryList = this.call('common/get_category_list')
  getSelectConfig = this.call('common/select_config')
  getTeamList = this.call('common/get_team_list_for_app')
  getTeamListTree = this.call('common/get_team_list')
  getMoreTeamList = this.call('common/get_more_team_list')
  getDepartmentListTree = this.call('common/department_tree')
  getAllMemberList = this.call('common/get_all_member_list')
  upload = uploadToServer
  getDocTypeOption = this.call('common/get_doc_type_option')
  getClientOption = this.call('common/get_client_option')
  getCaseTypeOption = this.call('common/get_case_type_option')
  getAdminList = this.call('common/get_admin_list')
  getProjectClientOption = this.call('common/get_project_client_option')
  getConsumableList = this.call('common/get_consumable_list')
  getClientContactOption = this.call('common/get_client_contact_option')
  getDepartmentOrganizateList = this.call('common/get_department_organizate_list')
  getWpsReadUrl = this.call('common/get_wps_read_url')
  getPolicy = this.call('commons/oss/get_policy')
  get_province_city_option = this.call('v1/user/app/common/get_province_city_option', app)
  getUserMandatorClientOption = this.call('common/get_user_mandator_client_option')
  validWord = <T>(content: string) => request<T>({ url: 'common/check_sensitive_word', data: { content } })
  getIdentityList = this.call('common/get_all_depart_duty')
  getClientBillOptionRequest = this.call('common/get_client_bill_option')
  getProjectOptionRequest = this.call('common/get_project_option')
  getPurchasePlanList = this.call('common/get_purchase_plan_list')
  getPayoutList = this.call('common/get_payout_list')
  getConsumableAndPropertyList = this.call('common/get_consumable_and_property_list')
}
