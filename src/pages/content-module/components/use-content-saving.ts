import type { Ref } from 'vue'
import { $api } from '@/api'
import type { ContentSaveRequest } from '@/api/content-form-record'
import { useDelayed } from '@/utils/mixins/use-delayed'
import { useLostAnswer } from '@/utils/mixins/use-lost-answer'
import { unreachable, type UploadList } from '@/utils/mixins/use-submission'
import { goBackTo } from '@/utils/navigator'
import { successToast, type StepToast } from '@/utils/page-toast'
import { forgetPreview } from './preview-record'

/** Leads to where an author looks for what he has just written. */
export function backToList(type: number) {
  forgetPreview()
  goBackTo(
    `pages/content-module/${type === 1 ? 'article' : 'video'}-content-list/index`,
    'pages/contacts/contacts-detail/index',
  )
}

/** Saves or publishes a piece, which must not be there twice. */
export function useContentSaving(
  toast: Readonly<Ref<StepToast | null>>,
  type: 1 | 2,
  id?: string | number,
  uploads?: UploadList[],
) {
  const later = useDelayed()
  /** The stored piece; a new one becomes one when it turns out to have arrived. */
  let stored = id
  let wanted: ContentSaveRequest
  /** What may have arrived. */
  let sent: ContentSaveRequest | undefined

  const { submitting, prepare, doubt, send } = useLostAnswer(toast, {
    look: () => $api.creation.getLawyerSelfContent({ type, page: 1, page_size: 50 }),
    hasArrived({ rows }, before) {
      const isNew = !stored
      const row = rows.find((row) =>
        isNew
          ? row.title === sent!.title && !before!.rows.some((known) => known.id === row.id)
          : row.id === Number(stored),
      )
      stored ||= row?.id
      if (!row || JSON.stringify(wanted) !== JSON.stringify(sent)) return false
      // A change can be sent again, until it has gone to the reviewers.
      return isNew || !row.button_option.edit
    },
  })
  let isPrepared = false
  const prepared = async () => (isPrepared ||= await prepare())
  void prepared()

  async function save(request: ContentSaveRequest) {
    if (!(await prepared())) return toast.value?.open({ content: unreachable })
    const news = id ? '编辑成功' : '提交成功'
    const way = () => backToList(type)
    wanted = request
    return send(
      () => {
        sent = request
        return stored
          ? $api.creation.editArticle({ ...request, id: stored })
          : $api.creation.createContent(request)
      },
      {
        uploads,
        leaves: news,
        after: 500,
        way,
        arrived() {
          toast.value?.open(successToast(news))
          later(way, 500)
        },
      },
    )
  }

  /** A preview may publish it as well. */
  function handOver(request: ContentSaveRequest) {
    if (!isPrepared) return
    sent = request
    doubt()
  }

  return { submitting, save, handOver }
}
