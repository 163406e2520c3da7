/*
 * Reads the painted picture back point by point, changes the name in the form and reads the new
 * picture, to see that only the name's part has changed.
 */
import { expect, test } from 'vitest'
import { openBlock } from './browser'

test('a template becomes a picture, and a new one after every change', async () => {
  const { block } = await openBlock('picture-painter')
  const picture = block.locator('.result')
  await picture.waitFor()

  /** How many of its points are neither the card's colour nor see-through: the logo's and the name's. */
  const read = () =>
    picture.evaluate(async (image: HTMLImageElement) => {
      // An image that is not decoded yet could be drawn as nothing.
      await image.decode()
      const canvas = document.createElement('canvas')
      const { naturalWidth: width, naturalHeight: height } = image
      Object.assign(canvas, { width, height })
      const context = canvas.getContext('2d')!
      context.drawImage(image, 0, 0)
      const ink = (left: number, right: number) => {
        const { data } = context.getImageData(left * width, 0, (right - left) * width, height)
        // Every fourth value is a point's red. The card has 65 there, so above 240 only light
        // points count.
        return [...data].filter((value, index) => index % 4 === 0 && value > 240).length
      }
      return {
        width,
        corner: [...context.getImageData(1, 1, 1, 1).data],
        logo: ink(0, 0.25),
        name: ink(0.25, 1),
      }
    })

  const first = await read()
  // 400rpx on a screen of 390px, three times over.
  expect(first).toMatchObject({ width: 624, corner: [65, 127, 249, 255] })
  expect(first.logo).toBeGreaterThan(500)
  expect(first.name).toBeGreaterThan(500)

  const address = await picture.getAttribute('src')
  await block.getByPlaceholder('姓名').fill('周')
  // While the picture is being replaced the lookup may fail; the old address then stands in, and
  // the poll goes on.
  await expect.poll(() => picture.getAttribute('src').catch(() => address)).not.toBe(address)
  const second = await read()
  expect(second.logo).toBe(first.logo)
  // One character instead of the whole name must leave less than half of the light points.
  expect(second.name).toBeLessThan(first.name / 2)
})
