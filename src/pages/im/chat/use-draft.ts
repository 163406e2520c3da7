import { shallowRef } from 'vue'
import { onHide, onUnload } from '@/platform/pages'
import { useImStore } from '@/store/modules/im'
import { getMessageDraft, setMessageDraft } from '@/utils/im-helper'
import { getToken } from '@/utils/login'

/** What is being written in a conversation, kept for the next time that it is opened. */
export function useDraft(name: string | number) {
  const { drafts } = useImStore()
  const text = drafts.get(name) ?? shallowRef(getMessageDraft(name) || '')
  drafts.set(name, text)
  const login = getToken()
  /** The chat closes after the end of a login, when nothing of its user may be left behind. */
  const keep = () => getToken() === login && setMessageDraft(name, text.value)
  // A phone may drop a sleeping web app without unloading it.
  onHide(keep)
  onUnload(keep)
  return text
}
