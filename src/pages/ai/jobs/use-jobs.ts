import { $api } from '@/api'
import type { AiJob } from '@/api/ai-record'
import { answerOf } from '@/api/request'
import type { JobKind } from './job-kinds'
import { useRepeatedLoad } from './use-repeated-load'

export type JobList = ReturnType<typeof useJobs>

/** The user's jobs of a kind, followed until the page goes. */
export function useJobs(type: JobKind) {
  let known = ''
  let jobs: AiJob[] = []
  return useRepeatedLoad(async () => {
    const { rows } = await answerOf($api.chatgpt.index({ page: 1, page_size: 500, type }))
    const given = JSON.stringify(rows ?? [])
    // Without news, nothing is drawn again.
    if (given !== known) jobs = rows ?? []
    known = given
    return jobs
  }, 5000)
}
