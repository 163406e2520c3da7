import type { LatLng, Map } from 'leaflet'
import { watch, type Ref } from 'vue'
import type { Point } from '@/platform/position'

interface Listener {
  drag(): void
  move(center: Point): void
}

/** Ties a zoom to the map's own and tells when the map leaves its centre and where it comes to rest. */
export function followView(map: Map, zoom: Ref<number>, { drag, move }: Listener) {
  let rest: LatLng | undefined = map.getCenter()

  /** A new size or zoom shifts the map by a part of a pixel, which nobody asked for. */
  const isAt = (place: LatLng) => map.latLngToContainerPoint(place).distanceTo(map.getSize().divideBy(2)) < 2

  map.on('dragstart', () => {
    rest = undefined
    drag()
  })
  map.on('moveend', () => {
    if (rest && isAt(rest)) return
    rest = map.getCenter()
    move({ longitude: rest.lng, latitude: rest.lat })
  })

  const follow = () => {
    if (zoom.value !== map.getZoom()) map.setView(rest ?? map.getCenter(), zoom.value)
  }
  watch(zoom, follow)
  map.on('zoomanim', (wanted) => (zoom.value = wanted.zoom))
  // A map that is still zooming takes no other zoom.
  map.on('zoomend', follow)
}
