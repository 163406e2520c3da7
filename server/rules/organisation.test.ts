/*
 * Checks, through the client's own API calls, what a signed-in lawyer of a branch may read and
 * whom the pickers offer him. Before each test the local edition is started and he signs in, since
 * the answers depend on the caller.
 */
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import { signIn, startLocalEdition } from '../testing.ts'

beforeEach(async () => {
  startLocalEdition()
  await signIn('13800000028')
})

test('who leads a branch reads the logs there, but neither the pay of others nor the finances of their cases', async () => {
  const { rows } = await answerOf($api.daily.getTeamDailyListApp({ page: 1, page_size: 99 }))
  // Sets leave order and repeated rows out of the comparison, but one name too many still fails.
  expect(new Set(rows.map(({ name }) => name))).toEqual(new Set(['杜若飞', '任逸尘']))
  await expect(answerOf($api.personnel.getAdminInfo({ id: 1009 }))).rejects.toThrow('您无权查看')
  await expect(answerOf($api.project.getFinanceInfo({ id: 5001 }))).rejects.toThrow('您不是该案件的成员')
})

test('a lawyer of a branch hands a client to his own colleagues, and invites him to his own office', async () => {
  const found = (search?: string) => answerOf($api.common.getTeamList({ zongsuo_only_zongsuo: 1, search }))
  // The flag keeps only departments whose branch is the caller's own, so the total leaves out the
  // rest of the firm.
  expect(await found()).toMatchObject({ department_list: [{ name: '宁波分所', total: 3 }] })
  expect(await found('若')).toMatchObject({ member_list: [{ name: '杜若飞' }] })

  const address = '宁波市鄞州区和济街118号9层'
  const [lawyer] = await answerOf($api.kfWorkOrder.getLawyerOption({ lawfirm_id: 1, search: '黄思齐' }))
  expect(lawyer.lawfirm_address).toBe(address)
  expect((await answerOf($api.lawyer.card({ id: 1028 }))).basic.lawfirm_information!.address).toBe(address)
})
