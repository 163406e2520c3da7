import { getUserInfo } from '@/utils/userInfo'

export interface Shared {
  /** Of an article or a video; else the lawyer's name. */
  title: string
  /** The hosted page, with a query of its own. */
  address: string
  /** 2 an article, 3 a video, 5 a lawyer. */
  kind: number
  /** Of an article or a video. */
  creationId?: number
  authorId?: number
}

const methods = { chat: 2, timeline: 3, link: 4 }
export type ShareMethod = keyof typeof methods

/** The hosted page's address, which tells the service what was shared, how and by whom. */
export function shareAddress({ address, kind, creationId, authorId }: Shared, method: ShareMethod) {
  // In a chat, an article or a video counts for its author.
  const [type, id] = method === 'chat' && authorId ? [3, authorId] : [2, getUserInfo()?.id]
  return `${address}&from_type=${type}&from_content_type=${kind}&from_method=${methods[method]}&from_id=${id}&creation_id=${creationId ?? ''}`
}
