/** The server's codes of cases, fees and approvals; the labels come from its option lists. */

export const CATEGORY_ENUM = {
  Civil: 1,
  Criminal: 2,
  Administration: 3,
  AdministrationReconsideration: 41,
  Proctor: 29,
  SpecialProject: 30,
  Other: 31,
  CommercialArbitration: 38,
  LaborArbitration: 39,
  Consult: 33,
  PerennialConsultant: 49,
  SpecialConsultant: 50,
  DueDiligence: 42,
  Opinion: 43,
  BankruptcyAdministration: 44,
  LawyerLetter: 45,
  Witness: 46,
  Mediate: 47,
  SpecialServices: 48,
} as const

const { Civil, Criminal, Administration, AdministrationReconsideration } = CATEGORY_ENUM
const { CommercialArbitration, LaborArbitration } = CATEGORY_ENUM

export const arbitrations: (number | null)[] = [CommercialArbitration, LaborArbitration]
/** What goes through stages. */
export const lawsuits: (number | null)[] = [
  Civil,
  Criminal,
  Administration,
  AdministrationReconsideration,
  ...arbitrations,
]

/** Where a case stands; the ones in progress wait for a decision. */
export const CASE_STATUS_ENUM = {
  Unaccepted: 1,
  Registered: 2,
  Postponing: 3,
  Overdue: 4,
  Accepting: 11,
  Accepted: 12,
  Filed: 21,
  Changing: 22,
  EndingStep: 26,
  Refunding: 27,
  Derating: 28,
  Renewing: 29,
  Unwinding: 31,
  Unwound: 32,
  Ending: 41,
  Ended: 42,
  Archiving: 51,
  Archived: 52,
  Revoked: 62,
} as const

/** A member's roles in a case team; the contractor brought the case in. */
export const PROJECT_ROLE_TYPE_ENUM = { LeadLawyer: 6, CoCounseL: 1, Contractor: 4, Manager: 5 } as const

/** How the firm was engaged. */
export const ENTRUST_TYPE_ENUM = {
  Entrust: 1,
  Assign: 2,
  LegalAidCenter: 3,
  Court: 4,
  office: 5,
  Other: 6,
} as const

export const CASE_LEVEL_ENUM = { LegalAid: 18, GroupCases: 2 } as const

/** What the person who signs is to the client. */
export const MADDATOR_CLIENT_RELATION_LIST = { Relatives: 1, Friend: 2, Other: 3, Oneself: 4 } as const

export const AGENCY_STEP_ENUM = { Arbitration: 23 } as const

export const CHARGE_TYPE = { Quota: 1, Risk: 2 } as const

/** Paid at once, in instalments, fully or partly by success, or stage by stage. */
export const TYPE_AND_PAY_TYPE = { Disposable: 1, Staging: 2, TotalRisk: 3, HalfRisk: 4, Phase: 5 } as const

/** What a contingency fee is reckoned on. */
export const REFER_OBJ = {
  AccordingToTheQuantities: 1,
  CollectPaymentAccordingToExecution: 2,
  AccordanceWithClauseImpairment: 3,
  AmountOfJudgment: 4,
} as const

/** Only a service order is paid online, by the client himself. */
export const PAY_MODE_TYPE_ENUM = { Cash: 1, Bank: 2, Wechat: 3, Alipay: 4, Scan: 5, Online: 6 } as const

/** Where a client came from: two acquisition channels, walked in, or the operations channel. */
export const CLIENT_SOURCE = { QUDAO_1: 1, QUDAO_2: 2, SHANGMEN: 3, YUNYING: 4 } as const

export const RISK_TYPE_ENUM = { Solid: 1, Percent: 2 } as const

/** A case ends early, is voided, or costs less. */
export const TYPE_LIST_ENUM = { Unwind: 6, Revoke: 7, Derate: 19 } as const

export const APPROVE_STATUS_ENUM = {
  DaiShenPi: 1,
  YiTongGuo: 2,
  YiCheXiao: 3,
  YiTuiHui: -1,
  PiBanZhong: 4,
  YiPiBan: 5,
  YiBanLi: 6,
  ShenQingZhong: 7,
  YiZhiXing: 8,
  YiJieChu: 9,
} as const

/** The stamp glyph that a card shows for an approval status; other codes have none. */
export const approveStamps: Record<number, GlyphName | undefined> = {
  [APPROVE_STATUS_ENUM.DaiShenPi]: 'icon-daishenpi',
  [APPROVE_STATUS_ENUM.YiTongGuo]: 'icon-yitongguo',
  [APPROVE_STATUS_ENUM.YiCheXiao]: 'icon-yichexiao',
  [APPROVE_STATUS_ENUM.YiTuiHui]: 'icon-yituihui',
  [APPROVE_STATUS_ENUM.PiBanZhong]: 'icon-pibanzhong',
  [APPROVE_STATUS_ENUM.YiPiBan]: 'icon-yipiban',
  [APPROVE_STATUS_ENUM.YiBanLi]: 'icon-yibanli',
  [APPROVE_STATUS_ENUM.ShenQingZhong]: 'icon-shenqingzhong',
  [APPROVE_STATUS_ENUM.YiZhiXing]: 'icon-yizhihang',
  [APPROVE_STATUS_ENUM.YiJieChu]: 'icon-yijiechu',
}
