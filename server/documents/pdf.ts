/**
 * Lays text out in lines and pages and writes the PDF by hand. The function pdf lists the objects,
 * drawn writes the text of one page, and assembled numbers the objects by their place in the list.
 * References between objects are therefore fixed numbers, and inserting one shifts those after it.
 */
const lineHeight = 24
/**
 * The thirtieth baseline lies at 710 - 29 × 24 = 14, still on the page; one more line would fall
 * off it.
 */
const linesOnPage = 30
const lineLength = 34

/** A4 pages of text in a Chinese font that every viewer brings along. */
export function pdf([title, ...paragraphs]: string[]) {
  // 70 characters become lines of 34, 34 and 2. An empty paragraph matches nothing and stays as a
  // blank line.
  const lines = paragraphs.flatMap((text) => text.match(new RegExp(`.{1,${lineLength}}`, 'gu')) ?? [''])
  const pages = [lines.slice(0, linesOnPage)]
  for (let start = linesOnPage; start < lines.length; start += linesOnPage)
    pages.push(lines.slice(start, start + linesOnPage))

  const font = 3
  // Five objects come before the pages, and each page takes two: the first is 6 with its content
  // in 7, the second 8 and 9.
  const pageId = (index: number) => font + 3 + index * 2
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    `<</Type/Pages/Count ${pages.length}/Kids[${pages.map((_, index) => `${pageId(index)} 0 R`).join(' ')}]>>`,
    '<</Type/Font/Subtype/Type0/BaseFont/STSong-Light/Encoding/UniGB-UCS2-H/DescendantFonts[4 0 R]>>',
    '<</Type/Font/Subtype/CIDFontType0/BaseFont/STSong-Light/DW 1000/W[1 95 500]/FontDescriptor 5 0 R' +
      '/CIDSystemInfo<</Registry(Adobe)/Ordering(GB1)/Supplement 2>>>>',
    '<</Type/FontDescriptor/FontName/STSong-Light/Flags 6/FontBBox[-25 -254 1000 880]/ItalicAngle 0' +
      '/Ascent 880/Descent -120/CapHeight 880/StemV 93>>',
    ...pages.flatMap((page, index) => {
      const text = drawn(page, index ? undefined : title)
      return [
        `<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents ${pageId(index) + 1} 0 R` +
          `/Resources<</Font<</F ${font} 0 R>>>>>>`,
        `<</Length ${text.length}>>stream\n${text}\nendstream`,
      ]
    }),
  ]
  return assembled(objects)
}

function drawn(lines: string[], title?: string) {
  // Centres the title on a page 595 wide: each character takes 20, so eight of them start at 297.5
  // - 80 = 217.5.
  const head = title ? `/F 20 Tf 1 0 0 1 ${297.5 - title.length * 10} 760 Tm <${hex(title)}> Tj ` : ''
  const body = lines.map((line) => `<${hex(line)}> Tj T*`).join('\n')
  return `BT ${head}/F 14 Tf ${lineHeight} TL 1 0 0 1 60 710 Tm\n${body}\nET`
}

/**
 * The font's encoding reads two bytes a character, high byte first: "中" becomes 4e2d.
 */
const hex = (text: string) => Buffer.from(text, 'utf16le').swap16().toString('hex')

/** The file ends with the places of its objects. */
function assembled(objects: string[]) {
  // Lengths in characters serve as byte offsets, which holds because the text is in hex and the
  // rest is ASCII.
  let file = '%PDF-1.4\n'
  const places = objects.map((object, index) => {
    const place = file.length
    file += `${index + 1} 0 obj${object}endobj\n`
    return `${String(place).padStart(10, '0')} 00000 n \n`
  })
  const size = objects.length + 1
  const table = `xref\n0 ${size}\n0000000000 65535 f \n${places.join('')}`
  return Buffer.from(`${file}${table}trailer<</Size ${size}/Root 1 0 R>>\nstartxref\n${file.length}\n%%EOF\n`)
}
