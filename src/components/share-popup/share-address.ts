import { getUserInfo } from '@/utils/userInfo'

export interface Shared {
  /** The lawyer's name. */
  title: string
  /** The hosted page, with a query of its own. */
  address: string
  /** 2 an article, 3 a video, 5 a lawyer. */
  kind: number
  /** Of an article or a video. */
  creationId?: number
}

const methods = { chat: 2, timeline: 3, link: 4 }
export type ShareMethod = keyof typeof methods

/** The hosted page's address, which tells the service what was shared, how and by whom. */
export const shareAddress = ({ address, kind, creationId }: Shared, method: ShareMethod) =>
  `${address}&from_type=2&from_content_type=${kind}&from_method=${methods[method]}&from_id=${getUserInfo()?.id}&creation_id=${creationId ?? ''}`
