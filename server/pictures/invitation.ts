/*
 * Draws an invitation as one SVG with another inside it: the QR code is rendered first, then set
 * into the card between two lines of text.
 */
import { renderSVG } from 'uqr'
import { colours } from './colours.ts'

/** A card with the code that brings somebody to the app. */
export function drawInvitation({ id, name }: { id: number; name: string }, origin: string): string {
  // With no border of its own, the code fills the 420-unit square that the card gives it.
  const code = renderSVG(`${origin}/?invite=${id}`, { border: 0, blackColor: colours.black })
  return `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="760" viewBox="0 0 600 760" fill="${colours.black}" font-family="sans-serif" text-anchor="middle">
    <rect width="600" height="760" rx="32" fill="${colours.white}"/>
    <text x="300" y="96" font-size="36" font-weight="500">${name}邀请您使用 Quillmora</text>
    <svg x="90" y="150" width="420" height="420">${code}</svg>
    <text x="300" y="660" font-size="28" fill="${colours.black45}">扫描二维码，开始使用</text>
  </svg>`
}
