export interface PasswordOptions {
  title?: string
  /** What the password confirms. */
  description?: string
  amount?: number
  type?: 'withdraw' | 'transfer' | 'allot'
  length?: number
  /** The month's total of withdrawals. */
  extraAmount?: number
  /** Takes the password each time its last digit is typed; until a promise of it ends, nothing more can be typed. */
  ok?: (password: string) => unknown
  forget?: () => void
}
