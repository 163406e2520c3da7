import { platformName } from '@/platform/device'
import { releaseFile } from '@/platform/files'
import { drawPicture, readPicture, shrinkPicture } from '@/platform/pictures'
import { ImageToBase64 } from '@/utils/image-to-base64'

/** An iPhone's canvas stays empty when it has more. */
const mostPixels = 16_777_216

/** Makes a picture file of an element as the browser lays it out, and gives its local address. */
export async function paintElement(element: HTMLElement, ratio: number, fileType: string): Promise<string> {
  const pictures = [...element.querySelectorAll('img')].filter(({ src }) => src)
  // Their sizes are part of the layout.
  await Promise.all(pictures.map((picture) => picture.decode()))
  const { offsetWidth: width, offsetHeight: height } = element
  const scale = Math.min(ratio, Math.sqrt(mostPixels / (width * height)))
  const drawing = await readPicture(await drawingOf(element, scale))
  const size = { width: Math.floor(width * scale), height: Math.floor(height * scale) }
  const draw = () =>
    drawPicture(size, fileType, (context) => {
      if (fileType === 'jpg') {
        context.fillStyle = '#fff'
        context.fillRect(0, 0, size.width, size.height)
      }
      context.drawImage(drawing, 0, 0, size.width, size.height)
    })
  // Safari can leave the pictures inside out of a first drawing.
  if (platformName === 'ios') releaseFile(await draw())
  return draw()
}

/** The element as a drawing that holds all it needs: one drawn from elsewhere would lock the canvas. */
async function drawingOf(element: HTMLElement, scale: number) {
  const { offsetWidth: width, offsetHeight: height } = element
  const copy = element.cloneNode(true) as HTMLElement
  await embedPictures(element, copy, scale)

  const page = document.createElement('body')
  page.style.background = 'none'
  const style = document.createElement('style')
  style.textContent = [...document.styleSheets]
    .flatMap(({ cssRules }) => [...cssRules])
    .map(({ cssText }) => cssText)
    .join('\n')
  page.append(style, copy)
  const { fontSize } = getComputedStyle(document.documentElement)
  const content = new XMLSerializer().serializeToString(page)
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" style="font-size:${fontSize}"><foreignObject width="100%" height="100%">${content}</foreignObject></svg>`
  // Texts and comments may hold signs that no drawing may.
  const clean = drawing.replace(/<!--.*?-->/gs, '').replace(/(?![\t\n\r])[\p{Cc}\p{Cs}]/gu, '')
  return `data:image/svg+xml;charset=utf-8,${encodeURIComponent(clean)}`
}

async function embedPictures(element: HTMLElement, copy: HTMLElement, scale: number) {
  const shown = element.querySelectorAll('img, image')
  const copies = copy.querySelectorAll('img, image')
  const embed = async (picture: Element, index: number) => {
    const name = picture instanceof HTMLImageElement ? 'src' : 'href'
    const address = picture.getAttribute(name)
    if (!address) return
    const width = picture.getBoundingClientRect().width * scale
    copies[index].setAttribute(name, await pictureContent(address, width))
  }
  await Promise.all([...shown].map(embed))
}

/** A picture as a data address, no larger than it will be drawn. */
async function pictureContent(address: string, drawnWidth: number) {
  const { base64, width } = await ImageToBase64(address)
  if (width <= drawnWidth) return base64
  const fileType = base64.startsWith('data:image/jpeg') ? 'jpg' : 'png'
  const smaller = await shrinkPicture(await readPicture(base64), drawnWidth / width, fileType)
  const content = await ImageToBase64(smaller)
  releaseFile(smaller)
  return content.base64
}
