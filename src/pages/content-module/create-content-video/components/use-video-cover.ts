import { shallowRef, type Ref } from 'vue'
import { uploadEntry } from '@/api/upload'
import { fileAt } from '@/platform/files'
import { busyToast, type StepToast } from '@/utils/page-toast'
import { pick } from '@/utils/picker'
import { drawCover } from '../../components/content-form'
import { snapshot } from './use-video-upload'

/** The cover of a video: a frame of it, what the cover editor made, or one of the service's pictures. */
export function useVideoCover(toast: Readonly<Ref<StepToast | null>>, show: (cover: string) => void) {
  const isDrawn = shallowRef(false)
  /** What the video itself gives. */
  let own = ''

  /** Another of the service's pictures, which then also stands for the video's own. */
  async function change() {
    const cover = await drawCover()
    if (cover !== undefined) show((own = cover))
  }

  async function toggle() {
    isDrawn.value = !isDrawn.value
    const cover = isDrawn.value ? await drawCover({ type: 2 }) : own
    if (cover !== undefined) show(cover)
  }

  function take(cover: string) {
    own = cover
    show(cover)
  }

  async function edit(path: string, duration: number) {
    const answer = await pick('/pages/content-module/video-cover-editor/index', 'customEvent', {
      path,
      duration,
    })
    if (!answer) return
    const url = answer.param
    toast.value?.open(busyToast('上传中'))
    const { file } = await uploadEntry({ url, filename: fileAt(url)?.name ?? '' }, () => {}).outcome
    toast.value?.close()
    if (file) show(file.fullurl)
    else toast.value?.open({ content: '封面上传失败' })
  }

  return {
    isDrawn,
    change,
    toggle,
    take,
    edit,
    takeFrameOf: (video: string) => (isDrawn.value ? change() : take(snapshot(video))),
  }
}
