/** In GCJ-02 degrees, as Chinese maps draw them. */
export interface Point {
  longitude: number
  latitude: number
}

/** Records hold degrees as text too, and those of an unknown place are missing. */
export const pointIn = (record: Partial<Record<keyof Point, number | string | null>>): Point => ({
  longitude: Number(record.longitude) || 0,
  latitude: Number(record.latitude) || 0,
})

/** China's place on the map, as a rectangle. */
export const isInsideChina = ({ longitude, latitude }: Point) =>
  longitude >= 73.66 && longitude <= 135.05 && latitude >= 3.86 && latitude <= 53.55

/** Rejects with the browser's reason when the phone can't tell its position. */
export async function currentPosition(): Promise<Point> {
  const { coords } = await new Promise<GeolocationPosition>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(resolve, reject, {
      enableHighAccuracy: true,
      timeout: 15_000,
      maximumAge: 30_000,
    }),
  )
  return onChineseMaps({ longitude: coords.longitude, latitude: coords.latitude })
}

const axis = 6_378_245
const eccentricity = 0.006693421622965943

/** A phone measures in WGS-84 degrees, which Chinese maps shift by some hundred metres. */
export function onChineseMaps(measured: Point): Point {
  if (!isInsideChina(measured)) return measured
  const east = measured.longitude - 105
  const north = measured.latitude - 35
  const angle = (measured.latitude / 180) * Math.PI
  const flattening = 1 - eccentricity * Math.sin(angle) ** 2
  const root = Math.sqrt(Math.abs(east))
  const shared = wave(east, 6, 20) + wave(east, 2, 20)

  const up =
    -100 +
    2 * east +
    3 * north +
    0.2 * north ** 2 +
    0.1 * east * north +
    0.2 * root +
    shared +
    wave(north, 1, 20) +
    wave(north, 1 / 3, 40) +
    wave(north, 1 / 12, 160) +
    wave(north, 1 / 30, 320)
  const right =
    300 +
    east +
    2 * north +
    0.1 * east ** 2 +
    0.1 * east * north +
    0.1 * root +
    shared +
    wave(east, 1, 20) +
    wave(east, 1 / 3, 40) +
    wave(east, 1 / 12, 150) +
    wave(east, 1 / 30, 300)
  const metresToDegrees = 180 / Math.PI / axis
  return {
    longitude: measured.longitude + (right * metresToDegrees * Math.sqrt(flattening)) / Math.cos(angle),
    latitude:
      measured.latitude + (up * metresToDegrees * flattening * Math.sqrt(flattening)) / (1 - eccentricity),
  }
}

const wave = (value: number, frequency: number, height: number) =>
  (height * 2 * Math.sin(value * frequency * Math.PI)) / 3
