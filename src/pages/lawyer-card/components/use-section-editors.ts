/*
 * Opens the page that edits one section of the card and writes its answer into the card held by
 * the caller. Each editor passes the current content along with the name of the event that brings
 * the answer back. Nothing is sent to the server here.
 */
import type { Ref } from 'vue'
import type { LawyerCardEditForm } from '@/api/card-record'
import { pick } from '@/utils/picker'

/**
 * The keys are also field names of the card, since `text` uses them to read and write it.
 */
const texts = {
  lawyer_introduce: {
    title: '个人简介',
    eventName: 'Get_Lawyer_Introduce',
    placeholder: '介绍一下自己吧~',
  },
  case: {
    title: '代表案例',
    eventName: 'Get_Lawyer_Case',
    placeholder: '请输入',
  },
  main_book: {
    title: '主要著作',
    eventName: 'Get_Lawyer_Mainbook',
    placeholder: '请输入',
  },
}

/** Each section has a page of its own, whose answer is kept until the card is saved. */
export function useSectionEditors(card: Ref<LawyerCardEditForm | undefined>) {
  // The card must be loaded before an editor is opened. It is changed in place, not replaced.
  const take = (sections: Partial<LawyerCardEditForm>) => void Object.assign(card.value!, sections)
  return {
    async text(field: keyof typeof texts) {
      const params = { text: card.value![field], ...texts[field] }
      const text = await pick('/pages/lawyer-card/text-edit', params.eventName, params)
      // Compared with undefined, so a text that was emptied is still taken over. The lists below
      // need only a plain check, as an empty array is truthy.
      if (text !== undefined) take({ [field]: text })
    },
    async expertise() {
      const eventName = 'Get_Incident'
      const { incident_list } = card.value!
      const areas = await pick('/pages/lawyer-card/incident-edit', eventName, {
        incident_list,
        eventName,
      })
      if (areas) take({ incident_list: areas })
    },
    async duties() {
      const eventName = 'Get_Social_Duty'
      const { social_duty_list } = card.value!
      const path = '/pages/lawyer-card/social-duty-edit'
      const duties = await pick(path, eventName, {
        social_duty_list,
        eventName,
      })
      if (duties) take({ social_duty_list: duties })
    },
    async honours() {
      const eventName = 'Get_Honor'
      const { honor_list } = card.value!
      const honours = await pick('/pages/lawyer-card/honor-list-edit', eventName, { honor_list, eventName })
      if (honours) take({ honor_list: honours })
    },
  }
}
