const kinds: Record<string, string[]> = {
  wendang: ['doc', 'docx'],
  biaoge: ['xls', 'xlsx'],
  pdf: ['pdf'],
  shipin: ['mp4', 'avi', 'rmvb'],
  tupian: ['png', 'jpg', 'gif'],
  yinpin: ['mp3'],
  huandengpian: ['ppt', 'pptx'],
  txt: ['txt'],
  yasuowenjian: ['zip'],
  folder: ['folder'],
  folderEmpty: ['folderempty'],
}

/** The kind of file behind an extension, in any case of letters. */
export function fileKind(type?: string | null): string {
  const wanted = type?.toLowerCase() ?? ''
  return Object.keys(kinds).find((kind) => kinds[kind].includes(wanted)) ?? 'weizhiwenjian'
}

interface Drawing {
  color: string
  /** A word on the sheet. */
  word?: string
  /** A white shape on the sheet. */
  shape?: string
}

/** The sheet of paper that files are drawn on, in a box of 48 by 48, and its folded corner. */
export const sheet = 'M11 4h19l10 10v27a3 3 0 0 1-3 3H11a3 3 0 0 1-3-3V7a3 3 0 0 1 3-3z'
export const fold = 'M30 4l10 10h-8a2 2 0 0 1-2-2z'

/** What stands on the sheet; folders have a shape of their own. */
export const drawings: Record<string, Drawing> = {
  wendang: { color: 'var(--blue)', word: 'W' },
  biaoge: { color: 'var(--green)', word: 'X' },
  huandengpian: { color: 'var(--orange)', word: 'P' },
  pdf: { color: 'var(--red)', word: 'PDF' },
  txt: { color: 'var(--black-65)', word: 'TXT' },
  shipin: { color: 'var(--blue)', shape: 'M19 21v14l12-7z' },
  tupian: {
    color: 'var(--green)',
    shape: 'M13 37l7-10 5 6 3-4 7 8zM30 18a3 3 0 1 1 0 6 3 3 0 0 1 0-6z',
  },
  yinpin: {
    color: 'var(--orange)',
    shape: 'M21 19l11-2v14a4 4 0 1 1-2-3.500v-6l-7 1.300v10.200a4 4 0 1 1-2-3.500z',
  },
  yasuowenjian: {
    color: 'var(--yellow)',
    shape: 'M20 4h4v4h-4zM24 8h4v4h-4zM20 12h4v4h-4zM24 16h4v4h-4zM20 20h4v4h-4zM20 27h8v9h-8z',
  },
  weizhiwenjian: { color: 'var(--black-45)', word: '?' },
}
