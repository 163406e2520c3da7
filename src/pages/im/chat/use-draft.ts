import { shallowRef } from 'vue'
import { onHide, onUnload } from '@/platform/pages'
import { getMessageDraft, setMessageDraft } from '@/utils/im-helper'

/** What is being written, kept for the next time that the conversation is opened by this name. */
export function useDraft(name?: string | number) {
  const text = shallowRef((name && getMessageDraft(name)) || '')
  const keep = () => name && setMessageDraft(name, text.value)
  // A phone may drop a sleeping web app without unloading it.
  onHide(keep)
  onUnload(keep)
  return text
}
