/*
 * Keeps what differs between articles and videos in one table, chooses the request for the user's
 * own or somebody else's pieces, and shapes a piece for sharing. The share kinds are numbered
 * differently from the types: article 1 becomes 2, video 2 becomes 3.
 */
import { $api } from '@/api'
import type { Id } from '@/api/base'
import type { ContentDetail, ContentQuery } from '@/api/content-record'
import { getUserInfo } from '@/utils/userInfo'

export type ContentKind = 'article' | 'video'

export const contentKinds = {
  article: { type: 1, name: '文章', editor: '/pages/content-module/create-content-h5', end: '' },
  video: {
    type: 2,
    name: '视频',
    editor: '/pages/content-module/create-content-video/index',
    end: '已全部加载',
  },
} as const

/**
 * Compared as strings, so 1001 and '1001' are the same person.
 */
export const isMe = (id: unknown) => String(id) === String(getUserInfo()?.id)

/** What somebody has published, or all of the user's own. */
export const askContent = (isOwn: boolean, lawyerId: Id | undefined, query: ContentQuery) =>
  isOwn
    ? $api.creation.getLawyerSelfContent(query)
    : $api.creation.getLawyerOtherContent({ ...query, relate_id: lawyerId })

/** An article or a video as `share-popup` hands it on. */
export const sharedContent = ({ id, type, title, h5_url, author }: ContentDetail) => ({
  title,
  address: h5_url,
  kind: type === contentKinds.article.type ? 2 : 3,
  creationId: id,
  authorId: author.id,
})
