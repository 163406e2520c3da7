import { AMAP_KEY, config } from '@/config'
import { httpRequest, type HttpResponse } from '@/platform/http'
import type { Point } from '@/platform/position'

/** A place as the map service lists it. */
export interface PlacePoi {
  id: string
  name: string
  address: string
  /** The longitude, a comma and the latitude. */
  location: string
}

/** The map service sends an empty list for a part that it does not know. */
type Part = string | []
const textOf = (part: Part = '') => String(part)

interface ReverseAnswer {
  status: string | number
  regeocode?: {
    addressComponent?: {
      province?: Part
      city?: Part
      district?: Part
      streetNumber?: { street?: Part; number?: Part; location?: Part }
    }
    /** What lies near, the nearest first. */
    pois?: { name: Part }[]
  }
}

export function pointOf(location: string): Point {
  const [longitude, latitude] = location.split(',').map(Number)
  return { longitude, latitude }
}

const locationOf = ({ longitude, latitude }: Point) => `${longitude},${latitude}`

/** A point as exact as the map service takes it. */
export const rounded = ({ longitude, latitude }: Point): Point => ({
  longitude: Number(longitude.toFixed(6)),
  latitude: Number(latitude.toFixed(6)),
})

/** Nothing when no answer came. */
const ask = <Body>(path: string, data: object) =>
  new Promise<HttpResponse<Body> | undefined>((resolve) =>
    httpRequest({
      url: config.mapURL + path,
      data: { key: AMAP_KEY, ...data },
      success: (response) => resolve(response as HttpResponse<Body>),
      fail: () => resolve(undefined),
    }),
  )

/** Searches the whole country. Gives nothing when the search failed. */
export async function findPlaces(query: {
  keywords: string
  city?: string
  citylimit?: string
  type?: string
}) {
  const response = await ask<{ pois?: PlacePoi[] }>('/v3/place/text', query)
  return response?.statusCode === 200 ? response.data : undefined
}

/** Likewise, but one city first. */
export const searchPlaces = (keywords: string, type?: string) =>
  findPlaces({ keywords, city: '南昌', citylimit: 'false', type })

/** The nearest address, where it lies and what stands there; nothing when the map service gives no answer. */
export async function addressAt(point: Point) {
  const query = { location: locationOf(rounded(point)), extensions: 'all' }
  const response = await ask<ReverseAnswer>('/v3/geocode/regeo', query)
  const { addressComponent: address, pois } = response?.data.regeocode ?? {}
  if (Number(response?.data.status) !== 1 || !address) return undefined
  const { street, number, location } = address.streetNumber ?? {}
  return {
    province: textOf(address.province),
    city: textOf(address.city),
    district: textOf(address.district),
    street: textOf(street),
    number: textOf(number),
    point: location?.length ? pointOf(textOf(location)) : undefined,
    name: textOf(pois?.[0]?.name),
  }
}

/** The address of a small map with a pin at the point. */
export function mapPicture(point: Point): string {
  const location = locationOf(point)
  const query = new URLSearchParams({
    location,
    zoom: '17',
    size: '480*120',
    markers: `-1,${config.mapMarkerURL},0:${location}`,
    key: AMAP_KEY,
  })
  return `${config.mapURL}/v3/staticmap?${query}`
}
