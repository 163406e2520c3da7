/*
 * Looks up by category id which fields a case has, and tells from the mandators whether an address
 * is needed. An absent key leaves a field out, while false keeps it as optional, so the two are
 * not interchangeable.
 */
import type { ClientOption } from '@/api/case-parties-record'
import { CATEGORY_ENUM } from '@/api/case-enums'

/** The fields that a category's cases have; true where one must be filled. */
interface Layout {
  content?: boolean
  start_end_time?: boolean
  address?: boolean
  opposite_client_list?: boolean
}

const {
  Proctor,
  Other,
  Consult,
  DueDiligence,
  Opinion,
  Witness,
  Mediate,
  SpecialServices,
  LawyerLetter,
  PerennialConsultant,
  SpecialConsultant,
} = CATEGORY_ENUM

const withOpposites = [Proctor, Other, Consult, DueDiligence, Opinion, Witness, Mediate, SpecialServices]

const layouts: Record<number, Layout | undefined> = {
  ...Object.fromEntries(
    withOpposites.map((id) => [id, { content: true, start_end_time: false, opposite_client_list: false }]),
  ),
  [LawyerLetter]: { content: true, address: false, opposite_client_list: true },
  [PerennialConsultant]: { start_end_time: true },
  [SpecialConsultant]: { start_end_time: true, address: true },
}

/**
 * A category without an entry has content and an optional period, but neither an address nor
 * opposite parties.
 */
export const layoutOf = (categoryId: number): Layout =>
  layouts[categoryId] ?? { content: true, start_end_time: false }

/** One person is his own contact. */
export const needsAddress = (mandators: ClientOption[]) => mandators.length > 1 || mandators[0]?.type === 2
