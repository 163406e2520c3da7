import { shallowRef, type Ref } from 'vue'
import { $api } from '@/api'
import type { ApiCallResult } from '@/api/request'
import type { StepToast } from '@/utils/page-toast'

const [none, liked, disliked] = [0, 1, 2]

/** What the user thinks of a dialog: the server keeps one opinion for all of its answers. */
export function useFeedback(
  dialogId: Readonly<Ref<number | undefined>>,
  toast: Readonly<Ref<StepToast | null>>,
) {
  const opinion = shallowRef(none)
  let asking = false

  async function send(wanted: number, call: () => Promise<ApiCallResult>, told: string) {
    if (asking) return false
    asking = true
    const [failure, response] = await call()
    asking = false
    const isTaken = response?.data.code === 1
    if (isTaken) opinion.value = wanted
    const content = isTaken ? told : response?.data.msg || '操作失败'
    if (!failure?.loginEnded) toast.value?.open({ content })
    return isTaken
  }

  function like() {
    const is_like = opinion.value === liked ? none : liked
    const body = { id: dialogId.value, is_like }
    return send(is_like, () => $api.chatgpt.aiLike(body), is_like ? '点赞成功' : '已取消点赞')
  }

  /** With reasons it is a new opinion, without any it takes the old one back. */
  function dislike({ reasonIds = [] as number[], other_reason = '' } = {}) {
    const is_like = reasonIds.length || other_reason ? disliked : none
    const body = {
      id: dialogId.value,
      is_like,
      ...(reasonIds.length && { reason_id: reasonIds }),
      ...(other_reason && { other_reason }),
    }
    return send(is_like, () => $api.chatgpt.aiDislike(body), is_like ? '点踩成功' : '已取消点踩')
  }

  return { opinion, like, dislike }
}
