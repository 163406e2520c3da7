import { shallowRef } from 'vue'
import { onHide, onUnload } from '@/platform/pages'
import { getMessageDraft, setMessageDraft } from '@/utils/im-helper'
import { getToken } from '@/utils/login'

/** What is being written, kept for the next time that the conversation is opened by this name. */
export function useDraft(name?: string | number) {
  const text = shallowRef((name && getMessageDraft(name)) || '')
  const login = getToken()
  /** The chat closes after the end of a login, when nothing of its user may be left behind. */
  const keep = () => name && getToken() === login && setMessageDraft(name, text.value)
  // A phone may drop a sleeping web app without unloading it.
  onHide(keep)
  onUnload(keep)
  return text
}
