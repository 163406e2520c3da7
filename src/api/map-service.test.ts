/*
 * Runs address lookup, place search and the map picture against a local edition that each test
 * starts before its first call.
 */
import { expect, test } from 'vitest'
import { startLocalEdition } from '../../server/testing.ts'
import { addressAt, mapPicture, searchPlaces } from './map-service'

// An empty list from the service must come out as empty text, since `String([])` is ''.
test.each([
  ['a city', [120.1551234567, 30.274], { province: '浙江省', city: '杭州市', point: expect.anything() }],
  ['a city that is its own province', [116.407, 39.904], { province: '北京市', city: '' }],
  ['the open country', [90, 35], { province: '', city: '', street: '', number: '', point: undefined }],
])('names a point in %s', async (_, [longitude, latitude], address) => {
  startLocalEdition()
  expect(await addressAt({ longitude, latitude })).toMatchObject(address)
})

// `searchPlaces` puts another city first, so these also show that a place in 杭州市 still leads the
// results.
test.each(['公安局云畈区分局', '云畈区人民检察院', '云畈区人民法院'])(
  'finds the %s, which handles sample cases',
  async (name) => {
    const { firm } = startLocalEdition()
    const site = `杭州市${name}`
    expect(firm.lawsuitStages.map((stage) => stage.site)).toContain(site)
    expect((await searchPlaces(name))!.pois![0]).toMatchObject({ name: site })
  },
)

test.each<[string, () => Response]>([
  ['cannot be reached', () => Response.error()],
  ['fails', () => Response.json({ pois: [] }, { status: 500 })],
  ['sends no data', () => new Response('<h1>502 Bad Gateway</h1>', { status: 502 })],
])('gives nothing when the map service %s', async (_, answer) => {
  // Takes effect for both calls below, so it has to come after the start.
  startLocalEdition().app.fetch = answer
  expect(await searchPlaces('法院')).toBeUndefined()
  expect(await addressAt({ longitude: 120, latitude: 30 })).toBeUndefined()
})

test('asks for a picture with the marker at the point', async () => {
  const { app } = startLocalEdition()
  const address = mapPicture({ longitude: 120.155, latitude: 30.274 })
  // `searchParams.get` undoes the percent-encoding, so the commas and the colon can be matched as
  // written.
  expect(new URL(address).searchParams.get('markers')).toMatch(/^-1,http.*\.png,0:120\.155,30\.274$/)
  expect((await app.request(address)).headers.get('content-type')).toBe('image/svg+xml')
})
