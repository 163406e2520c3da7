/*
 * Draws portraits as flat SVG figures on a square of 96. drawPerson derives all variation from the
 * id and gender, with no randomness and nothing stored, so the same person gets the same face at
 * each request. Both it and nobody go through portrait, which lays the figure over a background.
 */
import { colours } from './colours.ts'

const { black, black45, blue, blueSoft, green, greenSoft, white, yellow, yellowSoft } = colours

const portrait = (background: string, figure: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="96" height="96" viewBox="0 0 96 96">
    <rect width="96" height="96" fill="${background}"/>${figure}</svg>`

/** Somebody without a picture. */
export const nobody = portrait(
  blueSoft,
  `<g fill="${blue}" opacity=".55"><circle cx="48" cy="38" r="17"/><path d="M14 96c0-24 14-34 34-34s34 10 34 34Z"/></g>`,
)

/** Tints of the app's orange. */
const [skin, shade] = ['#fce0cc', '#f9d0b3']

/**
 * Background, suit and accent, in the order in which drawPerson unpacks them.
 */
const clothes = [
  [blueSoft, black, blue],
  [yellowSoft, blue, white],
  [greenSoft, black, green],
  [blueSoft, black45, black],
  [greenSoft, blue, yellow],
]

/**
 * drawPerson picks by id % 2, so a third style here or in longHair would stay unused.
 */
const shortHair = [
  'M31 44C28 26 37 18 49 18c12 0 19 8 16 26-1-8-3-11-6-13-8 2-15 1-21-2-4 3-6 7-7 15Z',
  'M31 43c-3-15 5-25 17-25 13 0 20 9 17 25-2-6-4-10-7-13-5-3-13-3-19 0-4 3-6 7-8 13Z',
]
const longHair = [
  'M27 42c0-15 9-24 21-24s21 9 21 24v20c0 8-4 12-10 12H37c-6 0-10-4-10-12Z',
  'M28 42c0-15 9-24 20-24s20 9 20 24v10c0 6-3 9-8 9H36c-5 0-8-3-8-9Z',
]
const fringe = 'M32 46c-2-16 6-25 16-25s18 9 16 25c-3-9-8-13-13-15-4 6-12 9-19 15Z'

/** A colleague, who looks the same every time. */
export function drawPerson({ id, gender }: { id: number; gender: number }) {
  // Person 7 gets the third set (7 % 5 = 2), the second hair style (7 % 2 = 1) and no glasses,
  // which go to ids divisible by 3.
  const [background, suit, accent] = clothes[id % clothes.length]
  const isWoman = gender === 2
  const glasses = `<g fill="none" stroke="${black}" stroke-width="1.5"><circle cx="41" cy="44" r="5"/><circle cx="55" cy="44" r="5"/><path d="M46 44h4"/></g>`
  // Long hair is painted first to fall behind the shoulders and face; the fringe or short hair
  // comes after the face to lie on it.
  return portrait(
    background,
    `${isWoman ? `<path fill="${black}" d="${longHair[id % 2]}"/>` : ''}
    <path fill="${suit}" d="M12 96c0-20 14-27 36-27s36 7 36 27Z"/>
    <path fill="${white}" d="m37 70 11 17 11-17-5-3H42Z"/>
    ${isWoman ? '' : `<path fill="${accent}" d="m48 76 4 4-3 16h-2l-3-16Z"/>`}
    <path fill="${shade}" d="M41 54h14v14c0 4-3 7-7 7s-7-3-7-7Z"/>
    <ellipse fill="${skin}" cx="48" cy="43" rx="16" ry="18"/>
    <path fill="${black}" d="${isWoman ? fringe : shortHair[id % 2]}"/>
    ${id % 3 ? '' : glasses}`,
  )
}
