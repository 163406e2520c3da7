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
  /** Who wrote it, or the lawyer himself. */
  authorId: number
}

const methods = { chat: 2, timeline: 3, link: 4 }
export type ShareMethod = keyof typeof methods

/** The hosted page's address, which tells the service what was shared, how and by whom. */
export function shareAddress({ address, kind, creationId, authorId }: Shared, method: ShareMethod) {
  const isChat = method === 'chat'
  const type = isChat && creationId ? 3 : 2
  // In a chat, what is shared counts for its author, and a home page for its lawyer.
  const id = isChat ? authorId : getUserInfo()?.id
  return `${address}&from_type=${type}&from_content_type=${kind}&from_method=${methods[method]}&from_id=${id}&creation_id=${creationId ?? ''}`
}
