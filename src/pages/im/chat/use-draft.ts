import { computed } from 'vue'
import { useImStore } from '@/store/modules/im'

/** What is being written in a conversation, behind the text whose words are still being checked. */
export function useDraft(conversation: string | number) {
  const im = useImStore()
  // Another window may have sent what stood here.
  im.readDrafts()
  const textInCheck = () => im.inCheck.get(conversation)?.text ?? ''
  return computed({
    get: () => (im.drafts[conversation] ?? '').slice(textInCheck().length),
    set: (text) => im.keepDraft(conversation, textInCheck() + text),
  })
}
