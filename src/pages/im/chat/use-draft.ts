import { computed } from 'vue'
import { useImStore } from '@/store/modules/im'

/** What is being written in a conversation, a line below the text whose words are still being checked. */
export function useDraft(conversation: string | number) {
  const im = useImStore()
  // Another window may have sent what stood here.
  im.readDrafts()
  const textInCheck = () => im.inCheck.get(conversation)?.text ?? ''
  return computed({
    get() {
      const { length } = textInCheck()
      return (im.drafts[conversation] ?? '').slice(length && length + 1)
    },
    set: (text) => im.keepDraft(conversation, [textInCheck(), text].filter(Boolean).join('\n')),
  })
}
