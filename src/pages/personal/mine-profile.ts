/** The signed-in user as the personal tab shows one. */
export interface MineProfileRecord {
  name: string
  mobile: string
  avatar: string
  /** 1 male, 2 female. */
  gender: number
  lawfirm_name: string
  is_lawyer: boolean | number
  service_order_count: number
  my_answer_count: number
}
