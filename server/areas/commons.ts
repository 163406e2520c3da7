/*
 * Hands out the policy for uploading files, one for each person, with a folder named after the
 * person's id.
 */
import { randomUUID } from 'node:crypto'
import { host } from '../answer.ts'
import type { Calls } from '../area.ts'

export const calls: Calls = {
  '/api/commons/oss/get_policy'(_, { firm, me }) {
    const dir = `${me.id}/`
    // A policy made earlier for this folder is used again, so repeated calls return the same
    // random `policy` and `signature`. The host is added to the answer only and is not stored.
    const known = firm.uploadPolicies.find((policy) => policy.dir === dir)
    const policy = known ?? { accessid: 'local', policy: randomUUID(), signature: randomUUID(), dir }
    if (!known) firm.uploadPolicies.push(policy)
    return { ...policy, host: `${host}/files` }
  },
}
