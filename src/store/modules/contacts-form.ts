import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import type { ClientContactModule } from '@/api/case-parties-record'

/** The contacts among which a case form chooses, as its picker left them: those who were typed in stay on offer. */
export const useContactsFormStore = defineStore('contactsForm', () => {
  const clientModuleLists = shallowRef(new Map<string, ClientContactModule[]>())

  const getClientModuleList = (formId: string) => clientModuleLists.value.get(formId)

  const setClientModuleList = (formId: string, list: ClientContactModule[]) =>
    void clientModuleLists.value.set(formId, list)

  /** When the form closes or gets other clients. */
  const clearClientModuleList = (formId: string) => void clientModuleLists.value.delete(formId)

  const resetUserData = () => clientModuleLists.value.clear()

  return { clientModuleLists, getClientModuleList, setClientModuleList, clearClientModuleList, resetUserData }
})
