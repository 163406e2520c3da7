/*
 * Holds the fixed entries of the grids as plain data: the work areas by key, and a list of other
 * entries. Both are built by `entry`, and `guarded` adds the mark that a right is needed, for
 * which the entry's key then stands.
 */
import { pageUrl } from '@/platform/pages'
import type { RouteUrl } from '@/routes'

export interface GridEntry {
  /** With `auth`, the right that the entry needs. */
  key: string
  label: string
  /** A picture's address. */
  icon: string
  auth?: boolean
  /** Absent: the page itself acts. */
  url?: RouteUrl
  /**
   * Left unset by both builders below.
   */
  unread_count?: number
}

/**
 * The picture is a path below `/static` without its ending: `more/ai` becomes
 * `/static/more/ai.png`.
 */
const entry = (key: string, label: string, picture: string, url?: RouteUrl): GridEntry => ({
  key,
  label,
  icon: `/static/${picture}.png`,
  url,
})

/**
 * Borrows the parameters of `entry`, so the two can't drift apart.
 */
const guarded = (...entryOf: Parameters<typeof entry>): GridEntry => ({ ...entry(...entryOf), auth: true })

export const workAreas = {
  departmentWallet: guarded(
    'departmentWallet',
    '部门钱包',
    'more/apartment-wallet',
    '/pages/wallet/departmentalWallet',
  ),
  daily: guarded('daily', '日志', 'more/more-rizi', '/pages/daily/index'),
  doc: guarded('doc', '文档', 'more/more-wendang', '/pages/document/main'),
  approve: guarded('approve', '审批', 'more/more-shenpi', '/pages/approve/index'),
  paymentQrcode: guarded('paymentQrcode', '收款码', 'more/payment-qrcode', '/pages/wallet/payment-qrcode'),
  businessCard: guarded('businessCard', '名片', 'more/business-card', '/pages/lawyer-card/index'),
  problemSquare: entry(
    'problemSquare',
    '问题广场',
    'more/problem-square',
    '/pages/problem-square/problem-square',
  ),
  ai: entry('ai', 'Tibo助手', 'more/ai', pageUrl('/pages/index/index', { tabKey: 'AI' })),
}

/**
 * Three of these have no `url` and leave the action to the page; only the settings lead somewhere
 * by themselves.
 */
export const otherList = [
  entry('invite', '邀请码', 'images/personal/icon-channel-share'),
  entry('feedback', '问题反馈', 'images/personal/icon_question'),
  entry('share', '分享', 'images/personal/icon-share'),
  entry('setting', '设置', 'images/personal/icon-setting', '/pages/personal/setting'),
]
