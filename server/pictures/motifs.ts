import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { join } from 'node:path'
import { drawings, fileKind, fold, sheet } from '../../src/components/kx-file-icon/file-kinds.ts'
import { colours } from './colours.ts'
import { colourOf, glyphOf } from './meanings.ts'
import { drawPin } from './pin.ts'
import { nobody } from './portraits.ts'

/**
 * Resolved as Node resolves a package, so the path does not depend on the working directory.
 */
const set = createRequire(import.meta.url).resolve('@iconify-json/ri/icons.json')
const { icons } = JSON.parse(readFileSync(set, 'utf8')) as { icons: Record<string, { body: string }> }

/** The app's own sign. */
const logo = readFileSync(join(import.meta.dirname, '../../public/static/icon.svg'), 'utf8').trim()

/**
 * Icons are drawn on a grid of 24, so size 60 scales by 2.5; x and y place the top left corner.
 * The filled variant is preferred, and a name with neither variant throws.
 */
const glyph = (name: string, size: number, x = 0, y = 0) =>
  `<g transform="translate(${x} ${y}) scale(${size / 24})">${(icons[`${name}-fill`] ?? icons[name]).body}</g>`

/**
 * Width and height equal the viewBox, so bodies are drawn in plain pixels. Attributes in rest land
 * on the outer tag; a color there reaches all shapes painted with currentColor.
 */
const svg = (width: number, height: number, body: string, rest = '') =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" ${rest}>${body}</svg>`

/** For use within a line of text. */
const icon = (name: string) => svg(96, 96, glyph(glyphOf(name), 96), `color="${colourOf(name)}"`)

/** For menus. */
const tile = (name: string) =>
  svg(
    96,
    96,
    `<rect width="96" height="96" rx="26" fill="currentColor" opacity=".12"/>${glyph(glyphOf(name), 54, 21, 21)}`,
    `color="${colourOf(name)}"`,
  )

/**
 * Pattern, icon and colour of the badge on a scene. The first match wins, so order counts when a
 * name fits several.
 */
const marks: [RegExp, string, string][] = [
  [/success/, 'check', colours.green],
  [/fail|500|down/, 'close', colours.red],
  [/ing$|waiting/, 'time', colours.orange],
]

function scene(name: string) {
  // A name such as "pay-success" gets a green check, and one ending in "waiting" an orange clock.
  // Without a match there is no badge.
  const mark = marks.find(([pattern]) => pattern.test(name))
  const badge = mark
    ? `<circle cx="214" cy="164" r="26" fill="${mark[2]}" stroke="#fff" stroke-width="6"/>
      <g color="#fff">${glyph(mark[1], 28, 200, 150)}</g>`
    : ''
  // Later shapes cover earlier ones: shadow, disc, tilted sheet, white sheet, glyph, and the badge
  // last. The badge's glyph of 28 at (200, 150) has its centre at (214, 164), that of its circle.
  return svg(
    320,
    240,
    `<ellipse cx="160" cy="212" rx="96" ry="9" fill="${colours.line}"/>
    <circle cx="160" cy="110" r="88" fill="${colours.blueSoft}"/>
    <rect x="112" y="50" width="112" height="140" rx="14" fill="${colours.blue}" opacity=".14" transform="rotate(6 168 120)"/>
    <rect x="104" y="46" width="112" height="140" rx="14" fill="#fff"/>
    ${glyph(glyphOf(name), 60, 130, 66)}
    <path d="M126 146h68M126 162h42" stroke="${colours.blueSoft}" stroke-width="8" stroke-linecap="round"/>
    <g fill="none" stroke="${colours.blue}" stroke-width="4" stroke-linecap="round" opacity=".4">
      <path d="M58 66v14M51 73h14M262 172v10M257 177h10"/><circle cx="258" cy="62" r="6"/><circle cx="66" cy="152" r="4"/>
    </g>
    ${badge}`,
    `color="${colours.blue}"`,
  )
}

/**
 * Picture names speak of kinds, while fileKind is given extensions; kinds not listed here, such as
 * pdf, are passed on as they are.
 */
const extensions: Record<string, string> = {
  word: 'doc',
  excel: 'xls',
  video: 'mp4',
  audio: 'mp3',
  image: 'png',
}

/** As the app draws a file itself; the name is one such as "file-word-icon". */
function file(name: string) {
  // "file-word-icon" gives "word", which becomes "doc" for fileKind.
  const kind = name.split('-')[1]
  const { color, word = '', shape = '' } = drawings[fileKind(extensions[kind] ?? kind)]
  // Strips the CSS wrapping, so "var(--blue)" becomes "blue", a key of colours. A standalone SVG
  // cannot see the page's variables and needs the value itself.
  const colour = colours[color.replace(/var\(--|-|\)/g, '') as keyof typeof colours]
  return `<svg xmlns="http://www.w3.org/2000/svg" width="96" height="96" viewBox="0 0 48 48" fill="#fff">
    <path fill="${colour}" d="${sheet}"/>
    <path opacity=".4" d="${fold}"/>
    <path d="${shape}"/>
    <text x="24" y="30" font-size="${word.length > 1 ? 12 : 20}" font-family="sans-serif" font-weight="700" text-anchor="middle" dominant-baseline="central">${word}</text>
  </svg>`
}

/** Blue, or orange for what members buy; made to be cut to any shape. */
const backdrop = (name: string, place = 470) =>
  svg(
    750,
    420,
    `<linearGradient id="light" x2="1" y2="1"><stop stop-color="#fff" stop-opacity=".24"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient>
    <rect width="750" height="420" fill="${colourOf(name) === colours.orange ? colours.orange : colours.blue}"/>
    <rect width="750" height="420" fill="url(#light)"/>
    <g fill="#fff" opacity=".08"><circle cx="640" cy="40" r="240"/><circle cx="700" cy="330" r="180"/><circle cx="60" cy="400" r="200"/></g>
    <g opacity=".16">${glyph(glyphOf(name), 200, place, 110)}</g>`,
    'color="#fff" preserveAspectRatio="xMidYMid slice"',
  )

/** A photograph, of which a square cut shows the middle. */
const photo = (name: string) => backdrop(name, 275)

/** Stands behind the text of a card. */
const glow = () =>
  svg(
    640,
    270,
    `<radialGradient id="glow" cx="1" cy="0" r="1"><stop stop-color="${colours.blue}" stop-opacity=".16"/><stop offset="1" stop-color="${colours.blue}" stop-opacity="0"/></radialGradient>
    <rect width="640" height="270" fill="url(#glow)"/>
    <g fill="${colours.blue}" opacity=".04"><circle cx="590" cy="20" r="180"/><circle cx="470" cy="-20" r="150"/></g>`,
    'preserveAspectRatio="none"',
  )

/** The first pattern that a picture's name matches decides. */
const motifs: [RegExp, (name: string) => string][] = [
  [/^empty|empty-icon$|unsign|reminder|-guide$/, scene],
  [/avatar|lawyer-default/, () => nobody],
  [/^mingpianfenxiang-(top|mid|bottom)/, glow],
  [/^map-center/, () => svg(32, 41, drawPin(16, 40))],
  [/photo|banner-\d/, photo],
  [/bg|banner|poster/, backdrop],
  [/logo/, () => logo],
  [/^file-(audio|excel|image|mp3|pdf|ppt|txt|unknow|video|word|zip)/, file],
  [/-(blue|default|fill|left)$|^share|lightning|^file-(?!answer)|loading|error/, icon],
  [
    /^(mine|member|auth|tools|doc|home|org|ai|icon|msg)-|contract|search|company|wen|hetong|qiye|talk|consult|review|report|nav|service|police|procuratorate|court|^(balance-fee|times|interest|biaoxun)/,
    tile,
  ],
  [/./, icon],
]

export function drawPicture(path: string) {
  // Folders do not count, and the extension is cut off: "a/b/banner-2.png" becomes "banner-2".
  const name = path
    .split('/')
    .at(-1)!
    .replace(/\.+\w+$/, '')
  // "banner-2" is a photo because that pattern stands before the one for backdrops, which would
  // match too. The last pattern takes any name of at least one character, so new entries must go
  // above it.
  return motifs.find(([pattern]) => pattern.test(name))![1](name)
}
