/*
 * Turns lines of text into a file whose format follows from the extension of its name. makeFile
 * picks a maker from the table; the ones for Word and Excel wrap the lines in XML and hand their
 * parts to office, which adds the content types and the root relation and zips the whole.
 * Extensions are matched exactly, so one that the table lacks, or one in capitals, throws.
 */
import { extname } from 'node:path'
import { pdf } from './pdf.ts'
import { photo } from './photo.ts'
import { zip } from './zip.ts'

const xml = '<?xml version="1.0" encoding="UTF-8" standalone="yes"?>'
const formats = 'http://schemas.openxmlformats.org'
const openXml = 'application/vnd.openxmlformats-officedocument'

/**
 * The ampersand has to go first: the other way round, "<" would become "&lt;" and then "&amp;lt;".
 */
const escaped = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;')

/**
 * Holds a single relation, whose id is r1. The workbook refers to its sheet by that id, so the two
 * must change together.
 */
const relations = (target: string, type: string) =>
  `${xml}<Relationships xmlns="${formats}/package/2006/relationships">` +
  `<Relationship Id="r1" Type="${formats}/officeDocument/2006/relationships/${type}" Target="${target}"/></Relationships>`

/** The package that Word and Excel files share. */
const office = (main: string, type: string, parts: Record<string, string>, types = '') =>
  zip({
    '[Content_Types].xml':
      `${xml}<Types xmlns="${formats}/package/2006/content-types">` +
      '<Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/>' +
      `<Override PartName="/${main}" ContentType="${openXml}.${type}.main+xml"/>${types}</Types>`,
    '_rels/.rels': relations(main, 'officeDocument'),
    ...parts,
  })

function word(lines: string[]) {
  const paragraphs = lines.map((line) => `<w:p><w:r><w:t>${escaped(line)}</w:t></w:r></w:p>`)
  return office('word/document.xml', 'wordprocessingml.document', {
    'word/document.xml':
      `${xml}<w:document xmlns:w="${formats}/wordprocessingml/2006/main">` +
      `<w:body>${paragraphs.join('')}</w:body></w:document>`,
  })
}

function excel(lines: string[]) {
  const sheets = `${formats}/spreadsheetml/2006/main`
  const rows = lines.map((line) => {
    // A full-width colon separates the cells: "甲：乙" fills two, a line without one fills a single
    // cell. Inline strings spare the package a separate part for shared strings.
    const cells = line.split('：').map((text) => `<c t="inlineStr"><is><t>${escaped(text)}</t></is></c>`)
    return `<row>${cells.join('')}</row>`
  })
  // The workbook finds its sheet through its own relations, and the sheet needs a content type of
  // its own, as office declares just the main part.
  return office(
    'xl/workbook.xml',
    'spreadsheetml.sheet',
    {
      'xl/workbook.xml':
        `${xml}<workbook xmlns="${sheets}" xmlns:r="${formats}/officeDocument/2006/relationships">` +
        '<sheets><sheet name="目录" sheetId="1" r:id="r1"/></sheets></workbook>',
      'xl/_rels/workbook.xml.rels': relations('worksheets/sheet1.xml', 'worksheet'),
      'xl/worksheets/sheet1.xml': `${xml}<worksheet xmlns="${sheets}"><sheetData>${rows.join('')}</sheetData></worksheet>`,
    },
    `<Override PartName="/xl/worksheets/sheet1.xml" ContentType="${openXml}.spreadsheetml.worksheet+xml"/>`,
  )
}

/**
 * Every maker is called with lines, seed and filename and takes what it needs; the picture ignores
 * the lines.
 */
const makers: Record<string, (lines: string[], seed: number, filename: string) => BlobPart> = {
  '.pdf': pdf,
  '.docx': word,
  '.xlsx': excel,
  '.png': (_, seed, filename) => photo(filename, seed),
  '.txt': (lines) => lines.join('\n'),
}

/** A file that opens in the phone's own apps, as its name promises; the seed tells pictures apart. */
export const makeFile = (filename: string, lines: string[], seed: number) =>
  new Blob([makers[extname(filename)](lines, seed, filename)])
