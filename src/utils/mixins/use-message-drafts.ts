import { shallowRef } from 'vue'
import { on } from '@/platform/bus'
import { onShow } from '@/platform/pages'
import { getMessageDrafts } from '../im-helper'

/** What stands unsent in each conversation; a text that was on its way may yet leave its draft. */
export function useMessageDrafts() {
  const drafts = shallowRef(getMessageDrafts())
  const renew = () => void (drafts.value = getMessageDrafts())
  onShow(renew)
  on('message-draft-kept', renew)
  return drafts
}
