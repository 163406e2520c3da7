/*
 * Offers the firm's auth_role options as pairs of value and label.
 */
import type { Calls } from '../area.ts'

export const calls: Calls = {
  '/api/auth/index': (_, { firm }) =>
    firm.options.auth_role.map(({ code: value, name: label }) => ({ value, label })),
}
