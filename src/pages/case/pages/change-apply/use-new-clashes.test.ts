/*
 * Checks that useNewClashes foretells the same approval steps that the service then creates. Two
 * versions of one case are used, one with a new remark and one with a further opposite party. They
 * first go through the composable, then they are really applied for, and the steps of the
 * resulting approvals are compared.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { effectScope, shallowRef } from 'vue'
import { $api } from '@/api'
import type { PreparedChange } from '@/api/case-changes-record'
import { answerOf } from '@/api/request'
import type { Service } from '../../../../../server/service'
import { signIn, startLocalEdition, unchangedCase } from '../../../../../server/testing'
import { useNewClashes } from './use-new-clashes'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

/** A lawsuit. */
const id = 5001

test('a conflict of interest that a change brings in is looked into, as its form foretells', async () => {
  const { opposite_client_list = [], ...form } = await unchangedCase(id)
  const client = service.firm.clients.find(({ name }) => name.includes('越陌'))!
  const added = { id: client.id, name: client.name, lawsuit_position: 5 }
  // The first version leaves the parties alone; the second adds an existing client of the firm as
  // an opponent, which is the conflict.
  const changes = [
    { ...form, opposite_client_list, remark: '加急' },
    { ...form, opposite_client_list: [...opposite_client_list, added] },
  ]
  // Starts undefined, so the immediate run of the watcher has nothing to look at.
  const change = shallowRef<PreparedChange>()
  // The scope owns the watcher and the computed value, as no component is set up here.
  const hasNewClash = effectScope().run(() => useNewClashes(id, change, false))!
  const check = vi.spyOn($api.project, 'profitClashCheckNew')
  for (const formData of changes) {
    change.value = { formData } as unknown as PreparedChange
    // Expects false for the remark and true for the added opponent.
    await vi.waitFor(() => expect(hasNewClash.value).toBe(formData === changes[1]))
  }
  // Two changes, one request: a change that adds no party is not checked.
  expect(check).toHaveBeenCalledOnce()
  // The index picks the version: 0 gets one step, 1 gets the conflict review in front of it.
  for (const [index, steps] of [['主任审批'], ['利益冲突审查', '主任审批']].entries()) {
    await answerOf($api.project.applyChange({ ...changes[index], id }))
    const approval = service.firm.approvals.at(-1)!
    expect(approval.steps.map(({ name }) => name)).toEqual(steps)
    // Withdraws the application before the same case is applied for again.
    await answerOf($api.flow.cancel({ id: approval.id }))
  }
})
