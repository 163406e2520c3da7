/*
 * Fetches the option lists and the area tree for tenders side by side and hands them out as one
 * value. Loading starts as soon as the composable is called. A later `need` asks again only after
 * a failure.
 */
import { $api } from '@/api'
import type { BidArea, BidOption, BidOptionLists } from '@/api/bid-record'
import { answerOf } from '@/api/request'
import { useLoaded } from '@/utils/mixins/use-loaded'

export interface BidChoices {
  options: Record<keyof BidOptionLists, { code: string; name: string }[]>
  areas: BidArea[]
  areaNames: Map<string, string>
}

/** Conditions hold the codes as texts. */
const coded = (options: BidOption[] = []) => options.map(({ code, name }) => ({ code: String(code), name }))

/**
 * Walks the tree into one shared map, so an area 1 with a child 12 yields the keys "1" and "12". A
 * code met twice keeps the later name.
 */
function namesOf(areas: BidArea[], names = new Map<string, string>()) {
  for (const { code, name, children } of areas) {
    names.set(String(code), name)
    namesOf(children ?? [], names)
  }
  return names
}

/** What tenders can be narrowed to. Whoever needs it asks again for what did not load. */
export function useBidChoices() {
  const { loaded, failure, load } = useLoaded(async (): Promise<BidChoices> => {
    const [options, areas] = await Promise.all([
      answerOf($api.bid.getOptionList()),
      answerOf($api.bid.getAreaTree()),
    ])
    const { query_scope, type, sub_type, bidding_budget } = options
    return {
      options: {
        query_scope: coded(query_scope),
        type: coded(type),
        sub_type: coded(sub_type),
        bidding_budget: coded(bidding_budget),
      },
      areas,
      areaNames: namesOf(areas),
    }
  })
  void load()

  // While the first load is under way there is neither a value nor a failure, so no second one
  // starts.
  const need = () => void (loaded.value || !failure.value || load())

  return { loaded, failure, load, need }
}
