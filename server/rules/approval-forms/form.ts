import dayjs from 'dayjs'
import type { ApprovalDetail } from '../../../src/api/approval-record.ts'
import { rowOf } from '../../area.ts'
import { makeFile } from '../../documents/make-file.ts'
import { keep } from '../../files.ts'
import type { Firm } from '../../firm.ts'
import type { AppliedKind, Approval, SentFor } from '../../records/approvals.ts'
import type { Person } from '../../records/people.ts'

/** What an approval's record holds beside its head. */
export type FormOf<Detail extends ApprovalDetail> = Omit<Detail, keyof ApprovalDetail>

/** Fills an application as its applicant would have, unless the app has sent what was typed. */
export type Filler<Detail extends ApprovalDetail> = (
  firm: Firm,
  approval: Approval,
  applicant: Person,
) => FormOf<Detail>

/** An application as it was sent; one of the start is made up as the app would have sent it. */
export const fromSent =
  <Detail extends ApprovalDetail, Kind extends AppliedKind>(
    sample: (firm: Firm, approval: Approval, applicant: Person) => SentFor<Kind>,
    show: (firm: Firm, sent: SentFor<Kind>, approval: Approval, applicant: Person) => FormOf<Detail>,
  ): Filler<Detail> =>
  (firm, approval, applicant) =>
    show(firm, (approval.sent ??= sample(firm, approval, applicant)), approval, applicant)

export const day = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD')

export const text = (value: unknown) => String(value ?? '')

/** Stores a document that an application comes with. */
export const attach = (firm: Firm, filename: string, ...lines: string[]) =>
  keep(firm, makeFile(filename, [filename.replace(/\.\w+$/, ''), '', ...lines], firm.files.length), filename)

export const staff = ({ departments }: Firm, { name, department_id, duty_name }: Person) => ({
  name,
  duty_name,
  department_name: rowOf(departments, department_id).name,
})
