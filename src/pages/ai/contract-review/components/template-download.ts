import { $api } from '@/api'
import type { ContractTemplateDetail } from '@/api/datasearch-record'
import { decodeAddress } from '@/utils/plain'
import { emphasised } from '@/utils/text-pieces'

declare module '@/platform/bus' {
  interface AppEvents {
    /** What was last searched for among the results. */
    searchValue: string
    /** The id of a template that was downloaded. */
    updateDownloadNum: number | string
  }
}

/** Its own name, which the address of its Word file carries; else its title. */
export function templateName({ word, title }: Pick<ContractTemplateDetail, 'word' | 'title'>) {
  const [, name = ''] = /[?&]name=([^&#]*)/.exec(word) ?? []
  return (
    decodeAddress(name) ||
    emphasised(title)
      .map(({ text }) => text)
      .join('')
  )
}

/** What the download popup offers of a template; `recorded` runs once the server has counted the download. */
export const templateFormats = (
  { word, pdf }: ContractTemplateDetail,
  name: string,
  hid: number | string,
  recorded: () => void,
) => ({
  keys: ['word' as const, 'pdf' as const],
  wordFileData: { filename: `${name}.docx`, url: word, imageType: 'docx' },
  pdfFileData: { filename: `${name}.pdf`, url: pdf, imageType: 'pdf' },
  async downloadOnSuccess() {
    const [, response] = await $api.projectContact.contractTemplateDownload({ hid })
    if (response?.data.code === 1) recorded()
  },
})
