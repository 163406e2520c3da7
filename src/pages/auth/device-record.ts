/** A device that signed in to the account, or asks to. */
export interface DeviceRecord {
  id: number
  device: string
  type: 'PC' | 'APP'
  /** 1 let in for now, 2 for good. */
  auth_type: number
  auth_type_text: string
  is_current_device: boolean
  /** The place of the login, as text. */
  ip_dependency: string
  login_time_text: string
}
