/*
 * Sends the user to another page to pick a case or a place and writes the pick into the given form
 * itself; without a pick the form stays as it was.
 */
import { pick } from '@/utils/picker'
import type { ScheduleForm } from './schedule-form'

export async function chooseCase(form: ScheduleForm) {
  const chosen = await pick('/pages/case/search-case', 'searchCaseGetSelectedCase', { mode: 'radio' })
  if (chosen) Object.assign(form, { relate_id: chosen.id, relate_name: chosen.name })
}

export async function choosePlace(form: ScheduleForm) {
  const place = await pick('/pages/components/choice-location/choice-location', 'choice-court')
  if (!place) return
  // The text gives the longitude first.
  const [lng, lat] = place.location.split(',')
  Object.assign(form, { court: place.name, lng, lat })
}
