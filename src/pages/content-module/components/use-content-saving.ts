import type { Ref } from 'vue'
import { $api } from '@/api'
import type { ContentSaveRequest } from '@/api/content-form-record'
import { useDelayed } from '@/utils/mixins/use-delayed'
import { useLostAnswer } from '@/utils/mixins/use-lost-answer'
import { goBackTo } from '@/utils/navigator'
import { successToast, type StepToast } from '@/utils/page-toast'

/** Where an author looks for what he has just written. */
export const backToList = (type: number) =>
  goBackTo(
    `pages/content-module/${type === 1 ? 'article' : 'video'}-content-list/index`,
    'pages/contacts/contacts-detail/index',
  )

/** Saves or publishes a piece, which must not be there twice. */
export function useContentSaving(toast: Readonly<Ref<StepToast | null>>, type: 1 | 2, id?: string | number) {
  const later = useDelayed()
  let title = ''

  const { submitting, prepare, send } = useLostAnswer(toast, {
    look: () => $api.creation.getLawyerSelfContent({ type, page: 1, page_size: 50 }),
    hasArrived: ({ rows }, before) =>
      rows.some((row) => {
        // A change can be sent again, until it has gone to the reviewers.
        if (id) return row.id === Number(id) && !row.button_option.edit
        return row.title === title && !before?.rows.some((known) => known.id === row.id)
      }),
  })
  void prepare()

  function save(request: ContentSaveRequest) {
    title = request.title
    const news = id ? '编辑成功' : '提交成功'
    const way = () => backToList(type)
    return send(
      () => (id ? $api.creation.editArticle({ ...request, id }) : $api.creation.createContent(request)),
      {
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

  return { submitting, save }
}
