/*
 * Starts a person's talk with one of the firm's AI models, once it is clear that the firm offers
 * that model, and adds the talk to the firm's dialogs.
 */
import dayjs from 'dayjs'
import { refuse } from '../answer.ts'
import { nextId } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { AiDialog } from '../records/ai-dialogs.ts'
import type { AiWork } from '../records/ai-jobs.ts'
import type { Person } from '../records/people.ts'

/**
 * Despite its type, the result is undefined for an unknown id; beginDialog tests for that before
 * it stores anything.
 */
export const modelOf = ({ aiTools }: Firm, { model_id }: Pick<AiDialog, 'model_id'>) =>
  [...aiTools.consultation, ...aiTools.assistant].find(({ id }) => id === model_id)!

export function beginDialog(firm: Firm, me: Person, model_id: number, title: string, work?: AiWork) {
  if (!modelOf(firm, { model_id })) refuse('该服务暂不可用')
  const dialog: AiDialog = {
    id: nextId(),
    person_id: me.id,
    model_id,
    title,
    created_at: dayjs().unix(),
    feedback: 0,
    work,
  }
  firm.aiDialogs.push(dialog)
  return dialog
}
