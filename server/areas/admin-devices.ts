/*
 * Shows and manages the devices of the caller's account, and lets one device answer the login
 * request of another. Devices belong to a mobile number, so somebody in two law firms sees the
 * same ones in both. Each lookup by id searches only these, and the id of anybody else's device is
 * refused as not found.
 */
import { refuse } from '../answer.ts'
import { remove, rowOf, textOf, timeText, type Calls } from '../area.ts'
import type { Firm } from '../firm.ts'
import { endSessions } from '../rules/credentials.ts'
import type { Device, Session } from '../records/accounts.ts'
import type { Person } from '../records/people.ts'

const authorisations: Record<number, string> = { '-1': '已拒绝', 0: '待授权', 1: '临时授权', 2: '永久授权' }

const devicesOf = ({ devices }: Firm, { mobile }: Person) =>
  devices.filter((device) => device.mobile === mobile)

const deviceRecord = ({ id, name, type, auth_type, place, entered_at }: Device, { device_id }: Session) => ({
  id,
  device: name,
  type,
  auth_type,
  auth_type_text: authorisations[auth_type],
  is_current_device: id === device_id,
  ip_dependency: place,
  login_time_text: timeText(entered_at),
})

export const calls: Calls = {
  '/api/admin/get_client_list'(_, { firm, me, session }) {
    const signedIn = new Set([...firm.sessions.values()].map(({ device_id }) => device_id))
    const known = devicesOf(firm, me)
    const records = (devices: Device[]) => devices.map((device) => deviceRecord(device, session))
    // Each list has its own test, so they need not add up to all devices: a refused one that has
    // not entered and has no session is in none of them.
    return {
      apply_login: records(known.filter(({ entering, auth_type }) => entering && !auth_type)),
      in_login: records(known.filter(({ id }) => signedIn.has(id))),
      out_login: records(known.filter(({ id, entered_at }) => entered_at && !signedIn.has(id))),
    }
  },
  '/api/admin/get_client_detail': ({ id }, { firm, me, session }) =>
    deviceRecord(rowOf(devicesOf(firm, me), id), session),
  '/api/admin/edit_device_name'({ id, device }, { firm, me }) {
    const name = textOf(device)
    if (!name) refuse('请输入设备名称')
    rowOf(devicesOf(firm, me), id).name = name
  },
  '/api/admin/del_client'({ id }, { firm, me, session }) {
    const device = rowOf(devicesOf(firm, me), id)
    remove(firm.devices, device)
    // The login that makes this call stays, even when its own device is the one deleted.
    endSessions(firm, (other) => other.device_id === device.id && other !== session)
  },

  '/api/admin/client_info'({ id }, { firm, me }) {
    const { name, place, asked_at } = rowOf(devicesOf(firm, me), id)
    return { device: name, ip_dependency: place, create_time: timeText(asked_at) }
  },
  '/api/admin/device_auth_confirm'({ id, result }, { firm, me }) {
    const device = rowOf(devicesOf(firm, me), id)
    const auth_type = Number(result)
    // Zero, which means still waiting, is no answer, and neither is the NaN of a malformed value.
    if (![-1, 1, 2].includes(auth_type)) refuse('请选择授权方式')
    // A refusal is -1 and counts as answered, too. The first answer stands; a second phone gets a
    // title and a text to show instead of a refusal.
    if (device.auth_type) {
      return {
        error_title: '该请求已处理',
        error_content: `“${device.name}”的登录请求已在其他设备上处理，您可以在设备管理中查看`,
      }
    }
    device.auth_type = auth_type
    return { error_title: '', error_content: '' }
  },
}
