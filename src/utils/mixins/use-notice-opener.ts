import type { Ref } from 'vue'
import { $api } from '@/api'
import type { Id } from '@/api/base'
import { reserveWindow } from '@/platform/outside'
import { pageUrl } from '@/platform/pages'
import type { RouteUrl } from '@/routes'
import { MessageTypeConfig } from '../message-type'
import { $navigateTo } from '../navigator'
import { errorToast, type StepToast } from '../page-toast'
import { useReading } from './use-reading'

export interface Notice {
  /** A key of `MessageTypeConfig`, or a kind that this version does not know. */
  type_code: string
  /** The record that the notice is about. */
  relate_id?: number | string
}

type EntryQuery = { id: Id } | { at_id: Id }

/** Kinds that name somebody in a work log: what their page shows, and how the right to see it is asked for. */
const mentions: Record<string, { type: string; query: (id: Id) => EntryQuery } | undefined> = {
  daily_at_admin: { type: 'event_detail', query: (id) => ({ id }) },
  daily_at_admin_detail: { type: 'at_detail', query: (at_id) => ({ at_id }) },
}

const signings = ['esign_finish', 'esign_reject']

/** A notice's page; nothing for a kind without one, or one that the server has to be asked about first. */
export function noticeUrl({ type_code, relate_id = '' }: Notice, more?: object): RouteUrl | undefined {
  const url = MessageTypeConfig[type_code]?.url
  if (!url || mentions[type_code] || signings.includes(type_code)) return undefined
  return pageUrl(url, { id: relate_id, approve_type: type_code, type_code, ...more })
}

/** Opens what a notice is about; nothing for a kind without a page. */
export function useNoticeOpener(toast: Readonly<Ref<StepToast | null>>) {
  const read = useReading(toast)

  async function openSigning(id: Id) {
    const window = reserveWindow('加载中')
    const detail = await read($api.esign.electronicDetail({ id }))
    if (!detail) return window.close()
    if (!window.show(detail.url)) toast.value?.open(errorToast('打开失败，请重试'))
  }

  async function maySee(query: EntryQuery): Promise<boolean> {
    const access = await read($api.daily.checkDetailEvent(query))
    if (access && !access.view) toast.value?.open({ content: access.msg || '暂无权限查看' })
    return Boolean(access?.view)
  }

  return async function openNotice(notice: Notice) {
    const { type_code, relate_id: id = '' } = notice
    if (signings.includes(type_code)) return openSigning(id)
    const mention = mentions[type_code]
    if (mention && !(await maySee(mention.query(id)))) return
    const url = mention
      ? pageUrl('/pages/daily/team-event-list', { id, type: mention.type })
      : noticeUrl(notice)
    if (url) $navigateTo({ url })
  }
}
