/*
 * Checks the made-up records of a firm: that ids are unique, that references lead somewhere, and
 * that firms stay apart. The first three tests share one firm and only read it, while the last two
 * create their own because they change them.
 */
import { expect, test } from 'vitest'
import { createFirm } from './firm.ts'

const firm = createFirm()
const idsOf = (rows: { id: number }[]) => rows.map(({ id }) => id)

test('has one id for each colleague and department', () => {
  // People and departments share one range of numbers, so an id found in both lists fails too.
  const ids = idsOf([...firm.people, ...firm.departments])
  expect(new Set(ids).size).toBe(ids.length)
})

test('refers to what exists', () => {
  const refersTo = (rows: { id: number }[], ids: number[]) =>
    expect(idsOf(rows)).toEqual(expect.arrayContaining(ids))
  refersTo(
    firm.departments,
    firm.people.map(({ department_id }) => department_id),
  )
  refersTo(
    firm.people,
    firm.cases.flatMap(({ team }) => team.map(({ admin_id }) => admin_id)),
  )
  refersTo(
    firm.clients,
    firm.cases.flatMap((each) => [...each.client_ids, ...each.opposite_client_ids]),
  )
  const courts = firm.offices.map(({ name }) => name)
  expect(firm.judgments.filter(({ court }) => !courts.includes(court))).toEqual([])
})

test('numbers an appeal by the year in which it began', () => {
  for (const { project_id, step, site_case_number } of firm.lawsuitStages) {
    if (!site_case_number.includes('终')) continue
    const node = firm.programNodes.find((each) => each.project_id === project_id && each.step === step)!
    const { finish_time } = firm.nodeTasks.find(({ node_id }) => node_id === node.id)!
    // A task whose finish_time starts with 2026 asks for （2026） in the number.
    expect(site_case_number).toContain(`（${finish_time.slice(0, 4)}）`)
  }
})

test('starts afresh, whatever became of another firm', () => {
  for (const wallet of createFirm().wallets) wallet.total = 0
  expect(createFirm().wallets.filter(({ total }) => !total)).toEqual([])
})

test('invents no past for a case that is added later', () => {
  const running = createFirm()
  // Must come before `activities` is first read, since a collection is filled at that moment.
  running.cases.push({ ...running.cases[0], id: 1 })
  expect(running.activities.filter(({ relate_id }) => relate_id === 1)).toEqual([])
})
