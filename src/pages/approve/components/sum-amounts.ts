/** In yuan, to the cent. */
export const sumAmounts = (lines?: { amount: number | string }[] | null) =>
  Number(lines?.reduce((sum, { amount }) => sum + Number(amount), 0).toFixed(2)) || 0
