import { computed, nextTick, shallowRef, type Ref } from 'vue'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import type {
  PartyKind,
  ProfitClashCaseParams,
  ProfitClashTip,
  ProfitClashTipSet,
} from '@/api/profit-clash-record'
import { loadFailure } from '@/utils/mixins/use-loaded'
import type { StepToast } from '@/utils/page-toast'
import { fakeSleep } from '@/utils/plain'

const kinds: PartyKind[] = ['mandator_client_ids', 'client_ids', 'opposite_client_ids']

/** A party that the case names, with the tip of its newest answer. */
interface Party {
  kind: PartyKind
  id: number
  tip?: ProfitClashTip
  /** The newest question, while its answer is still to come or did not come. */
  open?: object
  /** Why there was no answer. */
  failure?: string
}

const keyOf = (kind: PartyKind, id: number) => `${kind} ${id}`

/** The conflicts of interest of a case's parties, each of which is checked by itself. */
export function useClashChecks(
  /** The case as it stands. */
  caseParams: () => Partial<ProfitClashCaseParams>,
) {
  const parties = shallowRef(new Map<string, Party>())
  const waiting = new Set<PartyKind>()

  const tipSet = computed(() => {
    const tips = kinds.map((kind) => [
      kind,
      [...parties.value.values()].flatMap((party) => (party.kind === kind && party.tip) || []),
    ])
    return Object.fromEntries(tips) as ProfitClashTipSet
  })
  const tipList = computed(() => kinds.flatMap((kind) => tipSet.value[kind]))
  /** Whether there are parties of whom nothing new is known. */
  const isIncomplete = computed(() => [...parties.value.values()].some(({ failure }) => failure))

  /** One change of the form can ask several times; the server is asked once, about the form as it then stands. */
  function triggerProfitClashCheck(named: Partial<Record<PartyKind, number[]>>) {
    const asked = kinds.filter((kind) => named[kind])
    const others = [...parties.value].filter(([, { kind }]) => !asked.includes(kind))
    const own = asked.flatMap((kind) => named[kind]!.map((id) => party(kind, id)))
    parties.value = new Map([...others, ...own])
    if (!waiting.size) void nextTick(checkWaiting)
    for (const kind of asked) waiting.add(kind)
  }

  const party = (kind: PartyKind, id: number): [string, Party] => {
    const key = keyOf(kind, id)
    return [key, parties.value.get(key) ?? { kind, id }]
  }

  function checkWaiting() {
    for (const { kind, id } of parties.value.values()) if (waiting.has(kind)) void check(kind, id)
    waiting.clear()
  }

  /** Answers with the reason when the check failed. */
  async function check(kind: PartyKind, id: number): Promise<string | undefined> {
    const key = keyOf(kind, id)
    const question = {}
    const update = (change: Partial<Party>) =>
      void (parties.value = new Map(parties.value).set(key, { ...parties.value.get(key)!, ...change }))
    update({ open: question })
    try {
      const { tips } = await answerOf(
        $api.project.profitClashCheckNew({ ...caseParams(), return_type: 'tips', [kind]: [id] }),
      )
      if (parties.value.get(key)?.open === question)
        update({ tip: tips?.[0], open: undefined, failure: undefined })
    } catch (reason) {
      const failure = loadFailure(reason)
      if (parties.value.get(key)?.open === question) update({ failure })
      return failure
    }
  }

  /** Asks again about the parties without an answer, and answers with the reason when that fails, too. */
  async function askAgain() {
    const open = [...parties.value.values()].filter((each) => each.open)
    const reasons = await Promise.all(open.map(({ kind, id }) => check(kind, id)))
    return reasons.find(Boolean)
  }

  const clear = () => void (parties.value = new Map())

  return { tipSet, tipList, isIncomplete, triggerProfitClashCheck, askAgain, clear }
}

/** Likewise for a case that goes out, which a check that fails does not hold up. */
export function useCaseClash(
  toast: Readonly<Ref<StepToast | null>>,
  caseParams: () => ProfitClashCaseParams,
) {
  const checks = useClashChecks(caseParams)

  async function askAgain() {
    const content = await checks.askAgain()
    if (!content) return
    toast.value?.open({ content, duration: 1 })
    await fakeSleep(1000)
  }

  return { ...checks, askAgain }
}
