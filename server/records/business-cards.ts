import type { CardSections } from '../../src/api/card-record.ts'

/** The card that somebody hands out, which he words apart from his profile. */
export interface BusinessCard extends CardSections {
  /** The person's. */
  id: number
  avatar: string
  phone: string
  email: string
  /** Of the person's own duties. */
  duty_id: number[]
  /** The sections that others see. */
  show_set: number[]
}

/** What somebody did with a card. */
export interface CardVisit {
  person_id: number
  /** 1 looked at it, 2 shared it, 3 asked for advice. */
  type: number
  source: number
  visitor: string
  createtime: number
}

declare module '../firm.ts' {
  interface Firm {
    businessCards: BusinessCard[]
    cardVisits: Guarded<CardVisit>
  }
}

export const cardSections = [
  '执业年限',
  '学历资质',
  '业务专长',
  '个人简介',
  '社会职务',
  '荣誉奖励',
  '代表案例',
  '主要著作',
  '微信',
].map((name, index) => ({ code: index + 1, name }))
