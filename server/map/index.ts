import { Hono, type Context } from 'hono'
import type { Firm } from '../firm.ts'
import { drawPin } from '../pictures/pin.ts'
import { addressAt, cityCentres, type Point } from './cities.ts'
import { apart, drawMap, pixelOf, tileSize, townZoom, type Label } from './drawing.ts'

const pictureZoom = 17

/** The closer the map, the smaller is what it names. */
function labelsAt({ districts, offices, landmarks }: Firm, zoom: number): Label[] {
  if (zoom > 14) return [...offices, ...landmarks]
  if (zoom >= townZoom) return districts
  return cityCentres(districts).map(({ city, ...place }) => ({ ...place, name: city }))
}

const show = (context: Context, drawing: string) =>
  context.body(drawing, 200, { 'content-type': 'image/svg+xml', 'cache-control': 'max-age=3600' })

function pointOf(location = ''): Point {
  const [longitude, latitude] = location.split(',').map(Number)
  return { longitude, latitude }
}

/** What the map service sends for a part that it does not know. */
const nothing: string[] = []

function reverseLookup(firm: Firm, location?: string) {
  const address = addressAt(firm.districts, pointOf(location))
  if (!address)
    return {
      province: nothing,
      city: nothing,
      district: nothing,
      streetNumber: { street: nothing, number: nothing },
    }
  const { district, street, number, longitude, latitude } = address
  return {
    province: district.province,
    // A city that is its own province has no name there.
    city: district.city === district.province ? nothing : district.city,
    district: district.name,
    streetNumber: { street, number, location: `${longitude},${latitude}` },
  }
}

/** The characters may stand apart: 西湖法院 finds 杭州市西湖区人民法院. */
function holds(text: string, keywords: string) {
  let from = 0
  return [...keywords].every((character) => (from = text.indexOf(character, from) + 1) > 0)
}

function search(firm: Firm, { keywords = '', city = '', type }: Record<string, string>) {
  const wanted = keywords.replace(/\s/g, '')
  const found = [...firm.offices, ...(type ? [] : firm.landmarks)].filter(({ name }) => holds(name, wanted))
  const isNear = (place: { city: string }) => Boolean(city) && place.city.startsWith(city)
  return [...found.filter(isNear), ...found.filter((place) => !isNear(place))]
    .slice(0, 20)
    .map(({ id, name, address, longitude, latitude }) => ({
      id: `B${id}`,
      name,
      address,
      location: `${longitude},${latitude}`,
    }))
}

/** The map service: tiles, place search, reverse lookup and pictures of one place. */
export function mapRoutes(firm: Firm) {
  const known: Record<number, Label[]> = {}
  const labels = (zoom: number) => (known[zoom] ??= apart(labelsAt(firm, zoom), zoom))

  return new Hono()
    .get('/map/tiles/:zoom/:x/:y', (context) => {
      const [zoom, x, y] = ['zoom', 'x', 'y'].map((name) => Number(context.req.param(name)))
      const view = { zoom, left: x * tileSize, top: y * tileSize, width: tileSize, height: tileSize }
      return show(context, drawMap(view, labels(zoom)))
    })
    .get('/map/v3/place/text', (context) =>
      context.json({ status: '1', pois: search(firm, context.req.query()) }),
    )
    .get('/map/v3/geocode/regeo', (context) =>
      context.json({
        status: '1',
        regeocode: { addressComponent: reverseLookup(firm, context.req.query('location')) },
      }),
    )
    .get('/map/v3/staticmap', (context) => {
      const { location, size = '480*120' } = context.req.query()
      const [width, height] = size.split('*').map(Number)
      const { x, y } = pixelOf(pointOf(location), pictureZoom)
      const view = { zoom: pictureZoom, left: x - width / 2, top: y - height / 2, width, height }
      return show(context, drawMap(view, labels(pictureZoom), drawPin(width / 2, height / 2)))
    })
}
