/** An official document that the firm has received. */
export interface IncomingNotice {
  id: number
  /** Who registered it, and sees to it once there is an opinion. */
  admin_id: number
  /** A code of the options come_notice_type: 1 is only read, 2 is dealt with. */
  notice_category_id: number
  from_site: string
  from_number: string
  title: string
  remark: string
  doc_ids: number[]
  /** Departments and people who are to read it. */
  scope: number[]
  /** 0 where nobody has to give an opinion. */
  approver: number
  create_time: string
  receive_time: string
  /** By when it is to be dealt with. */
  plan_operate_time: string
  approve_comment: string
  /** 0 until it is dealt with. */
  undertake_department_id: number
  transact_result: number[]
}

declare module '../firm.ts' {
  interface Firm {
    incomingNotices: Guarded<IncomingNotice>
  }
}
