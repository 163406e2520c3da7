import type { RoutePath } from '../src/routes'

const request = {
  user: { name: '李望舒', user_id: 3028 },
  createtime: 1_798_761_600,
  order_no: 'DD202701017001',
  service_info: { image: '/static/icon.svg', name: '合同审查', item_name: '民间借贷合同', price: 299 },
}

/** For pages that show nothing without; ids are the local firm's. Null: the page leaves by itself. */
export const pageParams: { [Path in RoutePath]?: object | null } = {
  '/pages/auth/device-info': { id: 1, is_current_device: false },
  '/pages/global-popup/auth-message': { id: 1 },
  '/pages/global-popup/consult-message': { id: 7101 },
  '/pages/global-popup/consult-service': { id: 7001, tab: 0, ext: request },
  '/pages/global-popup/order-message': { ...request, order_id: 7001, tab: 0, time: request.createtime },
  '/pages/global-popup/schedule-remind': null,
  '/pages/set/district/add-district': { city_ids: '330100' },
  '/pages/map/place': {
    name: '杭州市西湖区人民法院',
    address: '西湖区时代街57号',
    longitude: 120.176,
    latitude: 30.214,
  },
  '/pages/personal/agreement': { code: 'privacy_policy' },
  '/pages/personal/feedback/detail': { id: 9303 },
  '/pages/personal/forget-password': { mobile: '13800000001' },
  '/pages/personal/my-serves-edit': { id: 8301 },
}
