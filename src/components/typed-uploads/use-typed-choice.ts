import type { Ref } from 'vue'
import { on } from '@/platform/bus'
import { pageUrl } from '@/platform/pages'
import { documentKinds, useChooseFile } from '@/utils/mixins/choose-file-mixin'
import { $navigateTo } from '@/utils/navigator'
import type { PageToast } from '@/utils/page-toast'
import { pick } from '@/utils/picker'
import type { TypedFile } from './typed-uploads.vue'

declare module '@/platform/bus' {
  interface AppEvents {
    /** Reaches every page that listens, whichever of them asked for the files. */
    'project-choice-file': UploadedFiles
  }
}

export interface UploadedFiles {
  /** The case that the files are for; the tab of another one leaves them alone. */
  project_id?: number
  list: { id: number; category_id: number }[]
  fullObjectList: TypedFile[]
}

interface Choice {
  /** The most files that may come back. */
  max?: number
  /** Files for a case also reach the page of its documents. */
  project_id?: number
}

const uploadList = '/pages/case/pages/upload-file/uploading-list'

/** Lets the user choose a document, which the upload list stores and gives a type. */
export function useTypedChoice(
  toast: Readonly<Ref<PageToast | null>>,
  take: (files: TypedFile[]) => void,
  { event, choice = () => ({}) }: { event?: string; choice?: () => Choice } = {},
) {
  if (!event) {
    on('project-choice-file', ({ project_id, fullObjectList }) => {
      if (project_id === choice().project_id) take(fullObjectList)
    })
  }
  const { chooseFile } = useChooseFile(toast, async (file) => {
    const params = { ...choice(), sortList: [file], method_name: event }
    if (!event) return $navigateTo({ url: pageUrl(uploadList, params) })
    const answer = await pick(uploadList, event, params)
    if (answer) take(answer.fullObjectList)
  })
  return () => void chooseFile(documentKinds)
}

/** A document as the service has it, with its type. */
export function typedDocument({ category, remoteUrl, url, ...file }: TypedFile) {
  const category_name = category.label
  return {
    category_id: category.value,
    category_name,
    file: { ...file, url: remoteUrl ?? url, category_name },
  }
}
