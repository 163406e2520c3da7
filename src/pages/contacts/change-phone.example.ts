/*
 * Sample record of one court office with one phone number, which change-position.example.ts
 * exports again.
 */
import type { AuthorityOfficeRecord } from '@/api/psoaddress'

const office: AuthorityOfficeRecord = {
  id: 100919,
  name: '杭州市西湖区人民法院',
  address: '西湖区环城街195号',
  distance: '',
  longitude: 120.157471,
  latitude: 30.231841,
  province: '浙江省',
  city: '杭州市',
  area: '西湖区',
  contact: [{ id: 1, name: '诉讼服务中心', phone: '0571-55509180' }],
}

export default office
