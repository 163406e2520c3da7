import dayjs from 'dayjs'
import type { ColumnNode, ContentSaveRequest } from '@/api/content-form-record'
import { storage } from '@/platform/storage'
import { getUserInfo } from '@/utils/userInfo'
import type { ContentForm } from './content-form'

const key = 'preview_params'

/** What a preview shows beside the piece itself. */
export interface PreviewParams {
  titleValue: string
  columns: ColumnNode[]
  info: {
    avatar: string
    name: string
    real_publish_time_text: string
    update_time_text: string
    ip: string
  }
}

interface PreviewRecord extends ContentSaveRequest {
  source_text?: string
}

/** Keeps a piece for its preview, which can publish it. */
export function keepForPreview(form: ContentForm, request: ContentSaveRequest, source_text?: string) {
  storage.set(key, { ...request, source_text } satisfies PreviewRecord)
  const user = getUserInfo()
  const params: PreviewParams = {
    titleValue: form.title,
    columns: form.columns,
    info: {
      avatar: user?.avatar ?? '',
      name: user?.name ?? '',
      real_publish_time_text: form.plan_publish_time_text,
      update_time_text: dayjs().format('YYYY-MM-DD HH:mm'),
      ip: String(user?.last_ip_dependency ?? ''),
    },
  }
  return params
}

export const keptForPreview = () => storage.get<PreviewRecord>(key)

/** Where an article's text waits for the pages that follow its editor. */
export const articleTextKey = 'CONTENT_HTML_VALUE'

export function forgetPreview() {
  storage.remove(key)
  storage.remove(articleTextKey)
}
