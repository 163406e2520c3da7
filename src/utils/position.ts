import { $globalPermissionCheck, withheld } from '@/platform/permissions'
import { currentPosition, type Point } from '@/platform/position'
import { storage } from '@/platform/storage'

/** The phone's position; nothing when the app may not know it. Rejects when the phone can't tell. */
export async function devicePosition(): Promise<Point | undefined> {
  return !withheld && (await $globalPermissionCheck('LOCATION')) === 1 ? currentPosition() : undefined
}

/** Whether the user has just refused the position, which the browser reports as a failure. */
export const isRefused = (error: unknown) => (error as GeolocationPositionError).code === 1

/** Keeps the last known position, from which the server tells the distance of an office. */
export function keepPosition({ longitude, latitude }: Point) {
  storage.set('longitude', longitude)
  storage.set('latitude', latitude)
}

/** Empty texts while no position is known. */
export const keptPosition = () => ({
  longitude: storage.get<number>('longitude') ?? '',
  latitude: storage.get<number>('latitude') ?? '',
})
