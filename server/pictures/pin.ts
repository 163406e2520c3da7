import { colours } from './colours.ts'

/** The mark of a place on a map, whose tip is at the given point. */
export const drawPin = (x: number, y: number) =>
  `<g transform="translate(${x} ${y})">
    <path d="M0 0C-4-8-13-14-13-25a13 13 0 0 1 26 0C13-14 4-8 0 0Z" fill="${colours.blue}" stroke="#fff" stroke-width="2"/>
    <circle cy="-25" r="5" fill="#fff"/>
  </g>`
