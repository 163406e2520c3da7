/*
 * Holds the parameters with which single pages can be opened on their own, keyed by route. The key
 * type rejects a path that is no route, while a route may be left out. A few records are shared
 * between entries, so a change to one of them reaches several pages.
 */
import { createFirm } from '../server/firm'
import type { RoutePath } from '../src/routes'

/**
 * One popup gets this whole as `ext`, another gets its fields spread out beside the order's own.
 */
const request = {
  user: { name: '李望舒', user_id: 3028 },
  createtime: 1_798_761_600,
  order_no: 'DD202701017001',
  service_info: { image: '/static/icon.svg', name: '合同审查', item_name: '民间借贷合同', price: 299 },
}

/**
 * Looked up by name, so its id follows the firm's data. The `!` checks nothing: with no office of
 * this name, reading `office.id` below would throw as the module loads.
 */
const office = createFirm().offices.find(({ name }) => name === '杭州市西湖区人民法院')!

/**
 * The same person, 1003 in department 103, stands in the picker's review data below in that page's
 * own shape.
 */
const colleague = {
  id: 1003,
  name: '周砚秋',
  avatar: '',
  department_id: 103,
  department_name: '公司与并购部',
  is_lawyer: true,
  duty_name: '合伙人',
  duty_level: 2,
}

/** For pages that show nothing without; ids are the local firm's. Null: the page leaves by itself. */
export const pageParams: { [Path in RoutePath]?: object | null } = {
  '/pages/auth/device-info': { id: 1, is_current_device: false },
  '/pages/common/choose-location/choose-location': office,
  '/pages/common/doc-view/doc-view': { url: '', filename: '采购合同.pdf', imagetype: 'pdf' },
  '/pages/common/highest-level-page/highest-level-page': null,
  '/pages/common/select-org/select-org': { mode: 'departmentAndMember' },
  '/pages/common/select-org/selected-org': {
    dataList: [{ id: 1003, pid: 103, type: 2, name: '周砚秋', duty_name: '合伙人', duty_level: 2 }],
    partList: [{ id: 103, name: '公司与并购部' }],
  },
  '/pages/contacts/change-phone': office,
  '/pages/contacts/change-position': office,
  '/pages/contacts/change-position-success': { id: office.id, title: '改电话' },
  '/pages/contacts/dress-detail': { id: office.id },
  '/pages/contacts/internal-contacts/internal-contacts-detail': {
    name: '法院',
    code: 3,
    default_city: '杭州市',
  },
  '/pages/contacts/internal-contacts/internal-contacts-select-city': {
    name: '法院',
    code: 3,
    default_city: '',
  },
  '/pages/contacts/index': { enableEdit: true, selectedMemberList: [colleague] },
  '/pages/contacts/selected-member-list': [colleague],
  '/pages/global-popup/auth-message': { id: 1 },
  '/pages/global-popup/consult-message': { id: 7101 },
  '/pages/global-popup/consult-service': { id: 7001, tab: 0, ext: request },
  '/pages/global-popup/order-message': { ...request, order_id: 7001, tab: 0, time: request.createtime },
  '/pages/global-popup/schedule-remind': null,
  '/pages/set/district/add-district': { city_ids: '330100' },
  '/pages/map/place': office,
  '/pages/personal/agreement': { code: 'privacy_policy' },
  '/pages/personal/feedback/detail': { id: 9303 },
  '/pages/personal/forget-password': { mobile: '13800000001' },
  '/pages/personal/my-serves-edit': { id: 8301 },
}
