/*
 * Compares the parties of a prepared change with those stored for the case, and has the added ones
 * checked for conflicts of interest. Whenever the change is replaced, the old findings are
 * cleared, the stored case is fetched, and the difference goes to the shared clash checks. Their
 * tips are reduced to one boolean. As the fetch takes time, a result is used only if its change is
 * still the current one.
 */
import { computed, watch, type Ref } from 'vue'
import { $api } from '@/api'
import type { PreparedChange } from '@/api/case-changes-record'
import type { CaseFormData } from '@/api/case-form-record'
import type { PartyKind } from '@/api/profit-clash-record'
import { useClashChecks } from '@/components/profit-clash/use-case-clash'
import { idsOf } from '../../form/components/parties'

/**
 * Links the name under which a check takes the ids to the form field that holds the parties. The
 * satisfies clause makes the compiler demand an entry for every PartyKind.
 */
const lists = {
  mandator_client_ids: 'mandator_client_list',
  client_ids: 'client_list',
  opposite_client_ids: 'opposite_client_list',
} as const satisfies Record<PartyKind, keyof CaseFormData>

/**
 * Object.keys returns plain strings; the cast holds because the keys of lists are exactly the
 * party kinds.
 */
const kinds = Object.keys(lists) as PartyKind[]

/**
 * A record without the list counts as having no parties of that kind.
 */
const idsIn = (record: Partial<CaseFormData>, kind: PartyKind) => idsOf(record[lists[kind]] ?? [])

/**
 * Whether a change brings conflicts of interest, which add a step to its approval. Those of the parties that it adds are
 * new; once it was refused, those of all parties may be.
 */
export function useNewClashes(
  caseId: number,
  change: Readonly<Ref<PreparedChange | undefined>>,
  wasRefused: boolean,
) {
  // The assertion needs a change to be present, so this getter must not be evaluated while change
  // is undefined. Checks are triggered below only after that has been ruled out.
  const { tipList, triggerProfitClashCheck, clear } = useClashChecks(() => {
    const { category_id, category_ids } = change.value!.formData
    return { id: caseId, category_id, category_ids }
  })

  async function look(prepared?: PreparedChange) {
    // Comes before the request, so that the findings of the previous change do not stay visible
    // meanwhile. It also resets the result when the change is taken away.
    clear()
    if (!prepared) return
    // After a refusal nothing is fetched, and stored becomes an empty object, which makes all
    // parties count as added.
    const [, response] = wasRefused ? [] : await $api.project.getEditInfo({ id: caseId })
    // Another change may have arrived during the request; its own run takes care of it, and this
    // one must not add outdated findings.
    if (prepared !== change.value) return
    const stored = response?.data.data ?? {}
    // Compared within each kind: with opponents 7 stored and 7 and 9 prepared, 9 is left. A party
    // that moves from the clients to the opponents counts as added there, though the case knew it
    // already.
    const added = kinds.map((kind) => {
      const known = idsIn(stored, kind)
      return [kind, idsIn(prepared.formData, kind).filter((id) => !known.includes(id))]
    })
    triggerProfitClashCheck(Object.fromEntries(added))
  }
  // Runs at once for a change that is there from the start. The watcher is not deep: a change has
  // to be replaced to be noticed, not edited in place.
  watch(change, look, { immediate: true })

  // Also false while a check is still under way.
  return computed(() => tipList.value.length > 0)
}
