import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

const { approve, project } = $api

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

const cents = (amounts: unknown[]) =>
  amounts.reduce<number>((sum, amount) => sum + Math.round(Number(amount) * 100), 0)

test('dbg', async () => {
  for (const id of [5001, 5002]) {
    console.log(JSON.stringify(await answerOf(project.getFinanceInfo({ id })), null, 1))
    console.log(JSON.stringify(await answerOf(project.getAllotInfoRequest({ id })), null, 1))
    console.log(JSON.stringify(await answerOf(project.getReimburseListRequest({ id })), null, 1))
    console.log(JSON.stringify(await answerOf(project.getInvoiceListRequest({ id })), null, 1))
    console.log(JSON.stringify(await answerOf(project.getAmountDetailRequest({ id })), null, 1))
    console.log(JSON.stringify(await answerOf(project.getReceiptAmountDetailRequest({ id })), null, 1))
  }
})
