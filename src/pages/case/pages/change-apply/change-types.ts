/** What of a case can be changed, each with its kind of approval. */
export const changeTypes = [
  { code: 'basicInfo', name: '资料/合同', approveType: 'project_approve_change' },
  {
    code: 'unwind_refund_revoke',
    name: '解约/作废/减免',
    approveType: 'project_approve_unwind_refund_revoke',
  },
] as const

export type ChangeType = (typeof changeTypes)[number]
export type ChangeCode = ChangeType['code']

export const changeTypeOf = (code: ChangeCode) => changeTypes.find((type) => type.code === code)!
