/**
 * A sample place with its name, address and coordinates in degrees.
 */
export default {
  name: '杭州市西湖区人民法院',
  address: '西湖区环城街195号',
  longitude: 120.157471,
  latitude: 30.231841,
}
