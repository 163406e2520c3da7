import { shallowRef, type Ref } from 'vue'
import { useSinglePicture } from '@/utils/mixins/use-single-picture'
import type { StepToast } from '@/utils/page-toast'
import { pick } from '@/utils/picker'
import { drawCover } from '../../components/content-form'
import { snapshot } from './use-video-upload'

/** The cover of a video: a frame of it, what the cover editor made, or one of the service's pictures. */
export function useVideoCover(toast: Readonly<Ref<StepToast | null>>, show: (cover: string) => void) {
  const upload = useSinglePicture(toast, '封面上传失败')
  const isDrawn = shallowRef(false)
  /** What the video itself gives. */
  let own = ''
  let newest = 0

  async function draw(kind: { type: 2 } | undefined, take: (cover: string) => void) {
    const asked = ++newest
    const cover = await drawCover(kind)
    if (cover !== undefined && asked === newest) take(cover)
  }

  /** Another of the service's pictures, which then also stands for the video's own. */
  const change = () => draw(undefined, take)

  function toggle() {
    isDrawn.value = !isDrawn.value
    if (isDrawn.value) return draw({ type: 2 }, show)
    take(own)
  }

  function take(cover: string) {
    newest++
    own = cover
    show(cover)
  }

  async function edit(path: string, duration: number) {
    const answer = await pick('/pages/content-module/video-cover-editor/index', 'customEvent', {
      path,
      duration,
    })
    const address = answer && (await upload(answer.param))
    if (address) show(address)
  }

  return {
    isDrawn,
    change,
    toggle,
    take,
    edit,
    takeFrameOf(video: string) {
      take(snapshot(video))
      if (isDrawn.value) void change()
    },
  }
}
