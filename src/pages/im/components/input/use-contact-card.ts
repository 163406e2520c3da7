/*
 * Sends a lawyer's contact card into the chat. The user picks one person on the organisation page,
 * whose answer comes back under the event name `answer`; the chosen record is then cut down to a
 * card and leaves as a custom message of the kind "personal".
 */
import { inject } from 'vue'
import type { PersonalCard } from '@/api/chat-record'
import type { ParamsOf } from '@/platform/pages'
import { pick } from '@/utils/picker'
import { $chat, customDraft, senderData } from '../chat-host'

/**
 * Both `pick` and the page's `emitName` use this name; if they differed, the choice would not
 * reach `pick`.
 */
const answer = 'Get_Selected_Personal_Card'
const lawyers: ParamsOf<'/pages/common/select-org/select-org'> = {
  pageTitle: '发送个人名片',
  placeholder: '搜索人员',
  mode: 'onlyMember',
  checkedListMode: 'onlyHightDepartNode',
  emitName: answer,
  multiple: false,
  checkStrictly: false,
  apiConfig: { module: 'common', fn: 'getMoreTeamList', params: { only_lawyer: 1 } },
}

/** Sends the card of a lawyer, whom the user picks. */
export function useContactCard() {
  const { conversation, send } = inject($chat)!

  return async function sendContact() {
    const picked = await pick('/pages/common/select-org/select-org', answer, lawyers)
    // Covers no answer as well as an empty list.
    if (!picked?.length) return
    const { id, avatar, name, mobile, province_city, lawfirm_name, expertise_names, practice_year } =
      picked[0]
    // Only these fields travel in the message. `name` becomes `nickname`, the field that the
    // preview of a quoted card reads.
    const card: Partial<PersonalCard> = {
      id,
      avatar,
      nickname: name,
      mobile,
      province_city,
      lawfirm_name,
      expertise_names,
      practice_year,
    }
    await send(customDraft('personal', '[联系人]', card, senderData(conversation.value)))
  }
}
