/*
 * Looks up the page for an approval's kind and opens it with the id and the kind; without a url
 * nothing happens.
 */
import { pageUrl } from '@/platform/pages'
import type { RoutePath } from '@/routes'
import { MessageTypeConfig } from '@/utils/message-type'
import { $navigateTo } from '@/utils/navigator'

/** Some kinds of approvals have no page. */
export function openApproval({ id, approve_type }: { id: number; approve_type: string }) {
  const url = MessageTypeConfig[approve_type]?.url
  if (url) $navigateTo({ url: pageUrl(url as RoutePath, { id, approve_type }) })
}
