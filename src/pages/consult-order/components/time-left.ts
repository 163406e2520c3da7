/** What is left to take an order, in seconds. Whole days are not told. */
export function formatLeftTime(seconds: number): string {
  const parts = {
    时: Math.floor((seconds % 86_400) / 3600),
    分: Math.floor((seconds % 3600) / 60),
    秒: seconds % 60,
  }
  const told = Object.entries(parts).filter(([, count]) => count > 0)
  return `待接单${told.map(([unit, count]) => count + unit).join('')}`
}
