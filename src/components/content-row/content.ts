import { $api } from '@/api'
import { ContentStatus, type ContentRecord } from '@/api/content-record'
import { pageUrl } from '@/platform/pages'
import { $getOssUrl } from '@/utils/oss-url'
import { $navigateTo } from '@/utils/navigator'
import { padStartStr } from '@/zu/date-wheels/date-columns'

const article = 1

/** Of the status text, by the code of the status. */
const statusColors: Record<number, string> = {
  [ContentStatus.Saved]: 'var(--green)',
  [ContentStatus.UnderReview]: 'var(--orange)',
  [ContentStatus.Scheduled]: 'var(--orange)',
  [ContentStatus.Published]: 'var(--black-45)',
  [ContentStatus.Rejected]: 'var(--red)',
  [ContentStatus.Withdrawn]: 'var(--blue)',
}
export const statusColor = ({ status }: ContentRecord) => statusColors[status]

export const coverOf = ({ cover_url }: ContentRecord) => cover_url || $getOssUrl('contentCoverUrl')

/** In minutes and seconds, such as "125:00". */
export const videoLength = ({ video_time }: ContentRecord) =>
  [Math.floor(video_time / 60), video_time % 60].map(padStartStr).join(':')

/** The page of an article asks whether a visitor reads it, the page of a video whether its author does. */
export const openContent = ({ id, type }: ContentRecord, isOwn: boolean) =>
  $navigateTo({
    url:
      type === article
        ? pageUrl('/pages/content-module/content-detail/index', {
            id,
            type: 'article',
            isSelf: String(!isOwn),
          })
        : pageUrl('/pages/content-module/content-detail/video-detail', { id, isSelf: String(isOwn) }),
  })

export const editContent = ({ id, type }: ContentRecord) =>
  $navigateTo({
    url:
      type === article
        ? pageUrl('/pages/content-module/create-content-h5', { editId: id })
        : pageUrl('/pages/content-module/create-content-video/index', { editId: id }),
  })

/** What takes something away asks first. */
export const removals = {
  delete: { asked: '删除后无法恢复，确认删除该数据?', send: $api.creation.delArticle, news: '删除成功' },
  cancel: { asked: '确认撤回该数据?', send: $api.creation.revokeArticle, news: '撤回成功' },
}
