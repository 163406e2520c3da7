/*
 * Takes in corrections to the phone numbers or the address of a listed office. Each call turns its
 * form into a change, and `keep` stores that with the sender, the office, a remark and pictures.
 * The office itself is not altered here.
 */
import dayjs from 'dayjs'
import { refuse } from '../answer.ts'
import { listOf, nextId, rowOf, textOf, type Body, type SentTo, type Calls } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { Correction, PhoneChange, PlaceChange } from '../records/corrections.ts'
import type { Person } from '../records/people.ts'

function phoneChange(entry: unknown): PhoneChange {
  // `Object` turns null into an empty object, so a bad entry gives empty fields instead of an
  // error.
  const { id, name, phone, delete: removed } = Object(entry) as Body
  return { id: Number(id), name: textOf(name), phone: textOf(phone), delete: Number(removed) === 1 }
}

function placeChange({
  address,
  longitude,
  latitude,
  province,
  city,
  area,
}: SentTo<'/v1/config/api/psoaddress/change_address'>): PlaceChange {
  return {
    address: textOf(address) || refuse('请输入地址'),
    longitude: Number(longitude),
    latitude: Number(latitude),
    province: textOf(province),
    city: textOf(city),
    area: textOf(area),
  }
}

function keep(
  { firm, me }: { firm: Firm; me: Person },
  body: SentTo<'/v1/config/api/psoaddress/change_mobile' | '/v1/config/api/psoaddress/change_address'>,
  change: Correction['change'],
) {
  // The office and the pictures are looked up before the push, so a failed lookup stores nothing.
  firm.corrections.push({
    id: nextId(),
    person_id: me.id,
    office_id: rowOf(firm.offices, body.id).id,
    change,
    remark: textOf(body.remark),
    pictures: listOf(body.imgs).map((id) => rowOf(firm.files, id).id),
    createtime: dayjs().unix(),
  })
}

export const calls: Calls = {
  '/v1/config/api/psoaddress/change_mobile'(body, caller) {
    const phones = listOf(body.mobile).map(phoneChange)
    // Removed entries skip the checks but are still stored: of three with one removed, two are
    // checked and three kept.
    const kept = phones.filter((phone) => !phone.delete)
    if (!kept.length) refuse('至少保留一组电话号码')
    if (!kept.every(({ name, phone }) => name && phone)) refuse('电话名称和电话号码不能为空')
    keep(caller, body, phones)
  },
  '/v1/config/api/psoaddress/change_address': (body, caller) => keep(caller, body, placeChange(body)),
}
