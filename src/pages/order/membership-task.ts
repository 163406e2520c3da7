/*
 * Supplies the starting values of a membership task's form. taskOf gives a blank copy without a
 * record, and with one it hands such a copy and the record to $mapperObj. The type is derived from
 * emptyTask, so a field added there joins the type too.
 */
import type { VipTaskEditInfo } from '@/api/vip-task-record'
import { $mapperObj } from '@/utils/plain'

/** A task of a membership as its form sends it. */
export const emptyTask = {
  user_relate_id: '' as number | '',
  user_relate_name: '',
  user_vip_id: '' as number | '',
  thali_name: '',
  start_end_time: [] as string[],
  user_id: '' as number | '',
  user_name: '',
  user_vip_right_id: '' as number | '',
  type_text: '',
  title: '',
  contact_name: '',
  contact_phone: '',
  lawyer_id: '' as number | '',
  content: '',
}

export type MembershipTask = typeof emptyTask

export const taskOf = (record?: VipTaskEditInfo): MembershipTask =>
  record ? $mapperObj({ ...emptyTask }, record) : { ...emptyTask }
