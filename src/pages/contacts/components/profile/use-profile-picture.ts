/*
 * Returns a function that sends a new avatar and, once done, brings the stored user and the
 * messaging profile in line with it before it tells the caller.
 */
import type { Ref } from 'vue'
import { $api } from '@/api'
import { updateMyProfile } from '@/app/messaging-events'
import { useSubmission } from '@/utils/mixins/use-submission'
import { successToast, type StepToast } from '@/utils/page-toast'
import { getUserInfo, setUserInfoStorage } from '@/utils/userInfo'

/** Saves the own picture, which colleagues also see beside messages. */
export function useProfilePicture(toast: Readonly<Ref<StepToast | null>>, saved: () => void) {
  const { submit } = useSubmission(toast)
  return (avatar: string) =>
    submit(() => $api.user.updateDetail({ avatar }), {
      busy: '操作中',
      done() {
        // Spreads the stored user first, so that everything but the avatar stays.
        setUserInfoStorage({ ...getUserInfo(), avatar })
        // Not awaited: the toast and saved() do not wait for messaging.
        void updateMyProfile()
        toast.value?.open(successToast('修改成功'))
        saved()
      },
    })
}
