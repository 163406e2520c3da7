export interface Size {
  width: number
  height: number
}

export interface Point {
  x: number
  y: number
}

/** The window that the picture is seen through, in px of the screen. */
export interface CropArea extends Size {
  left: number
  right: number
  top: number
  bottom: number
}

/** The picture's box before it is turned clockwise, by quarters of a circle, about its centre. */
export interface Placement extends Size, Point {
  rotate: number
}

const clamp = (value: number, least: number, most: number) => Math.max(least, Math.min(most, value))

/** The largest window of the output's form on 90 % of the screen's shorter side, above the reserve. */
export function cropArea(screen: Size, reserve: number, output: Size): CropArea {
  const longest = Math.min(screen.width, screen.height) * 0.9
  const scale = longest / Math.max(output.width, output.height)
  const [width, height] = [output.width * scale, output.height * scale]
  const left = (screen.width - width) / 2
  const top = (screen.height - reserve - height) / 2
  return { width, height, left, right: left + width, top, bottom: top + height }
}

const centreOf = ({ x, y, width, height }: Placement) => ({ x: x + width / 2, y: y + height / 2 })

export const middleOf = ({ left, right, top, bottom }: CropArea) => ({
  x: (left + right) / 2,
  y: (top + bottom) / 2,
})

/** The room that the turned picture takes. */
const seen = ({ width, height, rotate }: Placement) =>
  rotate % 180 ? { width: height, height: width } : { width, height }

/** Scales the picture about a point that stays where it is. */
export const zoom = (picture: Placement, factor: number, about: Point): Placement => ({
  ...picture,
  width: picture.width * factor,
  height: picture.height * factor,
  x: about.x + (picture.x - about.x) * factor,
  y: about.y + (picture.y - about.y) * factor,
})

/** The factor at which the picture would just fill the window. */
function filling(picture: Placement, area: CropArea) {
  const { width, height } = seen(picture)
  return Math.max(area.width / width, area.height / height)
}

/** The nearest placement that leaves no part of the window empty. */
export function fill(picture: Placement, area: CropArea): Placement {
  const large = zoom(picture, Math.max(1, filling(picture, area)), centreOf(picture))
  const { width, height } = seen(large)
  const { x, y } = centreOf(large)
  return {
    ...large,
    x: clamp(x, area.right - width / 2, area.left + width / 2) - large.width / 2,
    y: clamp(y, area.bottom - height / 2, area.top + height / 2) - large.height / 2,
  }
}

export const naturalSize = ({ naturalWidth, naturalHeight }: HTMLImageElement): Size => ({
  width: naturalWidth,
  height: naturalHeight,
})

/** Puts a picture in the middle of the window, which it just fills. */
export function fit({ width, height }: Size, area: CropArea): Placement {
  const { x, y } = middleOf(area)
  const picture = { width, height, x: x - width / 2, y: y - height / 2, rotate: 0 }
  return zoom(picture, filling(picture, area), { x, y })
}

/** Turns the picture by a quarter; one that just fills the window still does. */
export function turn(picture: Placement, area: CropArea): Placement {
  const turned = { ...picture, rotate: (picture.rotate + 90) % 360 }
  return fill(zoom(turned, filling(turned, area) / filling(picture, area), centreOf(picture)), area)
}

/** Where the picture lies on an output of the given width: the centre that it is turned about, and its size. */
export function onOutput(picture: Placement, area: CropArea, outputWidth: number) {
  const scale = outputWidth / area.width
  const { x, y } = centreOf(picture)
  return {
    x: (x - area.left) * scale,
    y: (y - area.top) * scale,
    width: picture.width * scale,
    height: picture.height * scale,
  }
}
