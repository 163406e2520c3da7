import { colours } from './colours.ts'

/** Stands for the frame of a film at a moment in ms. */
export function drawFrame(moment: number) {
  const seconds = (moment / 1000).toFixed(1)
  const [left, top] = [120 + (moment % 4800) / 10, 300 + (moment % 7000) / 14]
  return `<svg xmlns="http://www.w3.org/2000/svg" width="720" height="1280" viewBox="0 0 720 1280">
    <rect width="720" height="1280" fill="${colours.blue}"/>
    <circle cx="${left}" cy="${top}" r="180" fill="#fff" opacity=".25"/>
    <text x="360" y="680" fill="#fff" font-size="120" font-family="sans-serif" text-anchor="middle">${seconds}s</text>
  </svg>`
}
