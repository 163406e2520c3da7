import type { AiJobFile } from '@/api/ai-record'

export { toKB as sizeText } from '@/utils/general'

/** What the assistant makes: drafts, reviews of contracts, changed documents, documents in elements. */
export type JobKind = 200 | 201 | 203 | 204

interface JobLook {
  label?: string
  /** Stands above the files that were made. */
  heading?: string
  /** A made file's picture, as `$getOssUrl` knows it; without one, its type's. */
  picture: (file: AiJobFile) => string | undefined
  /** The files that were made show their `desc`. */
  isDescribed?: boolean
}

const variants: Record<string, string> = {
  批注版: 'docPizhuIcon',
  要素式: 'docYaoSuShicon',
  报告版: 'docBaogaoIcon',
}

const asDocument = () => 'docWenShuQiCaoIocn'

export const jobLooks: Record<JobKind, JobLook> = {
  200: { picture: asDocument },
  201: { label: '审查文书', heading: '审查报告', picture: asDocument, isDescribed: true },
  203: { label: '文书修改', heading: '修订版本', picture: asDocument },
  204: { label: '要素式转换', heading: '生成结果', picture: ({ desc = '' }) => variants[desc] },
}
