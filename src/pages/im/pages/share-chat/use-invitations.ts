import type { Ref } from 'vue'
import type { GroupCard, GroupInfoRecord } from '@/api/chat-record'
import type { ShareTarget } from '@/api/dialog'
import { messaging, type Message } from '@/platform/messaging'
import { getImUserInfoStore, getToAccount } from '@/utils/im-helper'
import { busyToast, type StepToast } from '@/utils/page-toast'

/** Invites to a group by cards, each in a conversation of its own. */
export function useInvitations(
  { group_id, name }: Pick<GroupInfoRecord, 'group_id' | 'name'>,
  toast: Readonly<Ref<StepToast | null>>,
) {
  let isSending = false
  /** What has no answer yet, by target: sent again as the same message, it arrives once. */
  const unanswered = new Map<number, Message>()

  /** Gives those who have not got their card. */
  async function sendTo(targets: ShareTarget[]): Promise<ShareTarget[]> {
    if (isSending) return targets
    isSending = true
    toast.value?.open(busyToast('分享中'))
    const card: GroupCard = { group_id, group_name: name, user: getImUserInfoStore()?.name ?? '' }
    const payload = {
      data: 'share-group',
      description: '[分享群聊]',
      extension: JSON.stringify(card),
    }
    const sends = await Promise.allSettled(
      targets.map(async (target) => {
        const to = getToAccount(target)
        const draft = { type: 'TIMCustomElem', to, conversationType: target.type, payload } as const
        const message = unanswered.get(target.id) ?? messaging.createMessage(draft)
        unanswered.set(target.id, message)
        await messaging.sendMessage(message)
        unanswered.delete(target.id)
      }),
    )
    isSending = false
    toast.value?.close()
    const failed = targets.filter((_, index) => sends[index].status === 'rejected')
    if (failed.length)
      toast.value?.open({ content: `发送消息失败：${failed.map((target) => target.name).join('、')}` })
    else toast.value?.open({ content: '已分享', duration: 1 })
    return failed
  }

  return { sendTo }
}
