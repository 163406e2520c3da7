import { latLng, type LatLng, type Map } from 'leaflet'
import { watch, type Ref } from 'vue'
import type { Point } from '@/platform/position'

/** What a map shows. */
export interface MapContent {
  /** Every new record moves the map there. */
  center: Point
  markers?: Point[]
  /** Where the phone is. */
  here?: Point
  /** A pin stands on the middle, which stays there when the map is zoomed. */
  pinned?: boolean
}

interface Listener {
  leave(): void
  move(center: Point): void
}

/** Ties a zoom to the map's own, tells of each change of the centre, and gives the way to another one. */
export function followView(map: Map, zoom: Ref<number>, { leave, move }: Listener) {
  /** Where the map rests; nothing while a finger moves it. */
  let rest: LatLng | undefined = map.getCenter()

  /** A new size or zoom shifts the map by a part of a pixel, which nobody asked for. */
  const isAt = (place: LatLng) => map.latLngToContainerPoint(place).distanceTo(map.getSize().divideBy(2)) < 2

  map.on('dragstart', () => {
    rest = undefined
    leave()
  })
  map.on('moveend', () => {
    if (rest && isAt(rest)) return
    rest = map.getCenter()
    // The map shows the world again and again, side by side.
    const { lng, lat } = rest.wrap()
    move({ longitude: lng, latitude: lat })
  })

  const follow = () => {
    if (zoom.value !== map.getZoom()) map.setView(rest ?? map.getCenter(), zoom.value)
  }
  watch(zoom, follow)
  map.on('zoomanim', (wanted) => (zoom.value = wanted.zoom))
  // A map that is still zooming takes no other zoom.
  map.on('zoomend', follow)

  return (center: Point) => {
    // A map that still glides would report where this ends it.
    map.stop()
    rest = latLng(center.latitude, center.longitude)
    map.setView(rest)
    leave()
    // Told as given: far from the ground, a pixel is kilometres wide.
    move(center)
  }
}
