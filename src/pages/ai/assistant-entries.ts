/*
 * Builds the entries that the assistant's grids show: fixed lists for searches, hosted tools and
 * calculators, and functions that turn a model from the server into an entry. Fixed entries and
 * talks take their pictures from the CDN, the others bring their own icon. An entry without a
 * `url` has only its key to tell what a tap should open.
 */
import type { AiModel } from '@/api/ai-record'
import type { GridEntry } from '@/components/entry-grid/grid-entries'
import { config } from '@/config'
import { pageUrl } from '@/platform/pages'
import type { RouteUrl } from '@/routes'

/**
 * The path must not start with a slash: '2.27.0/times.png' is put right after
 * '/mini/static/imgs/'.
 */
const picture = (path: string) => `${config.cdnUrl}/mini/static/imgs/${path}`

const entry = (key: string, label: string, path: string, url?: RouteUrl): GridEntry => ({
  key,
  label,
  icon: picture(path),
  url,
})

export const searches = [
  entry(
    'laws-regulations',
    '法律法规',
    '2.30.10/laws-regulation-search-mini.png',
    '/pages/ai/datasearch/laws-regulations',
  ),
  entry(
    'judicial-cases',
    '司法案例',
    '2.30.10/judicial-cases-search-mini..png',
    '/pages/ai/datasearch/judicial-cases',
  ),
  entry(
    'contract-template',
    '合同模板',
    '2.30.10/contract-template-search-mini.png',
    '/pages/ai/contract-review/contract-template-conditions',
  ),
  entry(
    'bid-info-search',
    '标讯检索',
    '2.35.0/biaoxunjiansuo-entry.png',
    '/pages/ai/datasearch/bid-info-search',
  ),
]

/** Hosted tools; the keys are their names there. */
export const companyTools = [
  entry('company-search', '企业查询', '2.23.0/company-search-mini.png'),
  entry('subject-review', '主体审查', '2.30.30/subject-review-icon.png'),
  entry('company-change-check', '动态监测', '2.30.30/company-change-check-icon.png'),
]
/**
 * These have no `url`, so the keys must stay in step with whatever handles the tap.
 */
export const calculators = [
  entry('case-fee', '诉讼费', '2.27.0/balance-fee.png'),
  entry('day-calculate', '天数', '2.27.0/times.png'),
  entry('interest', '利息', '2.27.0/interest.png'),
]

/** Opens a talk with the model. */
export const talkEntry = ({ id, name, chat_type, prv_content, button_option }: AiModel) =>
  entry(
    String(id),
    name,
    '2.27.0/talk-icon.png',
    pageUrl('/pages/ai/ai-chart', {
      type: id,
      title: name,
      defaultType: id,
      chatType: chat_type,
      prv: prv_content,
      button_option,
    }),
  )

/**
 * Keyed by the model's id, which each page also gets as its `type`, as text. The record's type
 * promises a url for every number, yet an id that is not listed, such as 202, gives undefined.
 */
const assistantPages: Record<number, RouteUrl> = {
  200: pageUrl('/pages/ai/document-drafting/document-drafting', { type: '200' }),
  201: pageUrl('/pages/ai/contract-review/contract-review', { type: '201' }),
  203: pageUrl('/pages/ai/document-edit/document-edit', { type: '203' }),
  204: pageUrl('/pages/ai/contract-review/contract-transform', { type: '204' }),
}

/**
 * The icon is used as the server sends it, without `picture`. The default covers only a missing
 * icon, not null.
 */
export const assistantEntry = ({ id, name, lawyer_icon = '' }: AiModel): GridEntry => ({
  key: String(id),
  label: name,
  icon: lawyer_icon,
  url: assistantPages[id],
})

/**
 * Leaves out the `url` even for ids that `assistantPages` knows.
 */
export const toolEntry = ({ id, name, icon = '' }: AiModel): GridEntry => ({
  key: String(id),
  label: name,
  icon,
})
