import { pageUrl } from '@/platform/pages'
import { pointIn } from '@/platform/position'
import { $navigateTo } from './navigator'

interface NamedPlace {
  name: string
  address?: string
  /** In degrees; records also hold them as text. */
  longitude: number | string
  latitude: number | string
}

/** Shows one place on the map, from where the user can be led to it. */
export const openPlace = ({ name, address, ...degrees }: NamedPlace) =>
  $navigateTo({ url: pageUrl('/pages/map/place', { name, address, ...pointIn(degrees) }) })
