import { navigateBack, redirectTo } from '@/platform/pages'
import { handleInformationBack } from '@/utils/unipush'

/** How an application is opened; one that came back brings itself. */
export interface ApplicationParams {
  approveId?: number
  /** Where the one that came back was opened from. */
  category?: unknown
}

interface Family {
  /** On the button of one that came back. */
  again: string
  /** Said instead of the service's reason. */
  refused?: string
  /** How long the good news stands before the page goes. */
  seconds: number
  leave(params: ApplicationParams): void
}

export const families: Record<'form' | 'finance', Family> = {
  form: {
    again: '重新提交',
    seconds: 1,
    leave: ({ approveId, category }) => handleInformationBack(category, { id: approveId }),
  },
  finance: {
    again: '提交',
    refused: '提交失败',
    seconds: 1.8,
    leave: () => navigateBack({ fail: () => redirectTo({ url: '/pages/index/index' }) }),
  },
}
