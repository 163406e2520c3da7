/**
 * Exports two sample people, packed as JSON text under `data`.
 */
const people = [
  { id: 1001, name: '沈亦舟', gender: 1, duty_name: '合伙人', status: 2 },
  { id: 1009, name: '宋知夏', gender: 2, duty_name: '律师', status: 1 },
]
export default { data: JSON.stringify({ admin_info: people }) }
