import type { ContentRecord } from '../../src/api/content-record.ts'
import { paged, searched, timeText, type Body } from '../area.ts'
import type { Creation } from '../seed/creations.ts'

export const published = 4
export const withdrawn = 6

const statusTexts = ['', '已保存', '审核中', '待发布', '已发布', '未通过', '已撤回']

export function contentRecord(creation: Creation): ContentRecord {
  const { plan_publish_time, real_publish_time, update_time, ...rest } = creation
  const isOnItsWay = [2, 3, published].includes(creation.status)
  return {
    ...rest,
    status_text: statusTexts[creation.status],
    plan_publish_time_text: timeText(plan_publish_time),
    real_publish_time_text: timeText(real_publish_time),
    update_time_text: timeText(update_time),
    button_option: { edit: !isOnItsWay, delete: !isOnItsWay, cancel: isOnItsWay },
  }
}

/** One page of a lawyer's articles or videos, the newest first. */
export function creationPage(creations: Creation[], { type, search, ...body }: Body) {
  const wanted = creations
    .filter((creation) => !type || creation.type === Number(type))
    .sort((one, other) => other.update_time - one.update_time)
  return paged(
    searched(wanted, search, ({ title }) => [title]),
    body,
    contentRecord,
  )
}
