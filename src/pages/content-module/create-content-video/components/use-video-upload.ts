import { computed, onScopeDispose, shallowRef } from 'vue'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import { fileAt } from '@/platform/files'
import { uploadFile, type TransferTask } from '@/platform/transfer'
import { FILESTATUS } from '@/utils/upload-slot'

/** Without the signs that are easily taken for others. */
const alphabet = 'ABCDEFGHJKMNPQRSTWXYZabcdefhijkmnprstwxyz2345678'

const randomName = () =>
  Array.from({ length: 32 }, () => alphabet[Math.floor(Math.random() * alphabet.length)]).join('')

/** The storage's picture of the moment, in ms. */
export const snapshot = (video: string, moment = 0, rest = '') =>
  `${video}?x-oss-process=video/snapshot,t_${moment},f_jpg${rest}`

/** Sends a video straight to the storage. Another choice ends the transfer before it. */
export function useVideoUpload(stored: (video: string) => unknown) {
  /** Percent; nothing while there is no video. */
  const progress = shallowRef<number>()
  const hasFailed = shallowRef(false)
  let path = ''
  let task: TransferTask | undefined
  let newest = 0

  function stop() {
    newest++
    task?.abort()
    task = undefined
    progress.value = undefined
    hasFailed.value = false
  }
  onScopeDispose(stop)

  async function upload(video = path) {
    stop()
    const own = newest
    path = video
    progress.value = 0
    const policy = await answerOf($api.common.getPolicy()).catch(() => undefined)
    if (own !== newest) return
    const fail = () => {
      if (own === newest) hasFailed.value = true
    }
    if (!policy) return fail()
    const { accessid, host, dir, signature } = policy
    const name = randomName()
    const [extension = ''] = /\.[^.]*$/.exec(fileAt(video)?.name ?? '') ?? []
    const key = `${dir}${name}${extension}`
    task = uploadFile({
      url: host,
      filePath: video,
      formData: { OSSAccessKeyId: accessid, host, policy: policy.policy, signature, key },
      success({ statusCode }) {
        if (statusCode < 200 || statusCode > 299) return fail()
        if (own !== newest) return
        progress.value = 100
        // The storage makes an MP4 of every other film.
        stored(`${host}/${extension === '.mp4' ? key : `convert_data/${name}.mp4`}`)
      },
      fail,
    })
    task.onProgressUpdate((state) => {
      if (own === newest && progress.value !== 100) progress.value = Math.min(state.progress, 99)
    })
  }

  return {
    progress,
    hasFailed,
    isStored: computed(() => progress.value === 100),
    isAllTaskUploadCompleted: () => progress.value === undefined || progress.value === 100,
    getFileList: () => [{ status: hasFailed.value ? FILESTATUS.UPLOADFAIL : FILESTATUS.UPLOADING }],
    upload,
    stop,
    /** For a video that is in the storage already. */
    take: () => (progress.value = 100),
  }
}
