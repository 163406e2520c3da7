import { Hono, type Context } from 'hono'
import type { Firm } from '../firm.ts'
import { drawPin } from '../pictures/pin.ts'
import { cityCentres } from '../rules/offices.ts'
import type { Place } from '../records/offices.ts'
import { drawMap, pixelOf, tileSize, type Label } from './drawing.ts'
import { distance, roadAt, type Point } from './roads.ts'

/** The closer the map, the smaller is what it names. */
function labelsAt({ districts, offices, landmarks }: Firm, zoom: number): Label[] {
  if (zoom > 14) return [...offices, ...landmarks]
  if (zoom > 11) return districts.map((district) => ({ ...district, name: district.area }))
  return cityCentres(districts).map((district) => ({ ...district, name: district.city }))
}

const show = (context: Context, drawing: string) =>
  context.body(drawing, 200, { 'content-type': 'image/svg+xml', 'cache-control': 'max-age=3600' })

function pointOf(location = ''): Point {
  const [longitude, latitude] = location.split(',').map(Number)
  return { longitude, latitude }
}

const poiOf = ({ id, name, address, longitude, latitude }: Place) => ({
  id: `B${id}`,
  name,
  address,
  location: `${longitude},${latitude}`,
})

/** The nearest address; the service sends an empty list for a part that it does not know. */
function addressAt({ districts }: Firm, point: Point) {
  const [nearest] = districts.toSorted((one, other) => distance(point, one) - distance(point, other))
  if (distance(point, nearest) > 60_000)
    return { province: [], city: [], district: [], streetNumber: { street: [], number: [] } }
  const { province, city, area } = nearest
  const { street, number, longitude, latitude } = roadAt(point)
  return {
    province,
    // A city that is its own province has no name there.
    city: city === province ? [] : city,
    district: area,
    streetNumber: { street, number, location: `${longitude},${latitude}` },
  }
}

/** What lies within a kilometre, the nearest first. */
function placesNear({ offices, landmarks }: Firm, point: Point) {
  return [...offices, ...landmarks]
    .map((place) => ({ place, metres: distance(point, place) }))
    .filter(({ metres }) => metres < 1000)
    .toSorted((one, other) => one.metres - other.metres)
    .map(({ place }) => poiOf(place))
}

/** The characters may stand apart: 西湖法院 finds 杭州市西湖区人民法院. The court search repeats 法院 at the end. */
function holds(name: string, keywords: string) {
  let from = 0
  const wanted = [...keywords.replace(/(法院)+$/, '法院')]
  return wanted.every((character) => (from = name.indexOf(character, from) + 1) > 0)
}

const search = ({ offices, landmarks }: Firm, { keywords = '', type }: Record<string, string>) =>
  [...offices, ...(type ? [] : landmarks)]
    .filter(({ name }) => holds(name, keywords))
    .slice(0, 20)
    .map(poiOf)

/** The map service: tiles, place search, reverse lookup and pictures of one place. */
export function mapRoutes(firm: Firm) {
  return new Hono()
    .get('/map/tiles/:zoom/:x/:y', (context) => {
      const [zoom, x, y] = ['zoom', 'x', 'y'].map((name) => Number(context.req.param(name)))
      const view = { zoom, left: x * tileSize, top: y * tileSize, width: tileSize, height: tileSize }
      return show(context, drawMap(view, labelsAt(firm, zoom)))
    })
    .get('/map/v3/place/text', (context) =>
      context.json({ status: '1', pois: search(firm, context.req.query()) }),
    )
    .get('/map/v3/geocode/regeo', (context) => {
      const { location, extensions } = context.req.query()
      const point = pointOf(location)
      const pois = extensions === 'all' ? placesNear(firm, point) : undefined
      return context.json({ status: '1', regeocode: { addressComponent: addressAt(firm, point), pois } })
    })
    .get('/map/v3/staticmap', (context) => {
      const { location, zoom, size } = context.req.query()
      const [width, height] = size.split('*').map(Number)
      const { x, y } = pixelOf(pointOf(location), Number(zoom))
      const view = { zoom: Number(zoom), left: x - width / 2, top: y - height / 2, width, height }
      return show(context, drawMap(view, labelsAt(firm, view.zoom), drawPin(width / 2, height / 2)))
    })
}
