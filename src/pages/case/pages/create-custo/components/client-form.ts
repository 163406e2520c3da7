/*
 * Holds the form for a new client, its rules and its conversion into the data that is sent. Fields
 * for a person and for an organisation lie side by side in one reactive object, so a change of
 * type keeps what was typed. The rules are created together with the form, because some of them
 * look at several of its fields. clientOf then picks the fields that belong to the chosen type.
 */
import { reactive } from 'vue'
import type { CaseContact } from '@/api/case-parties-record'
import {
  validateClentName,
  validateCreditCode,
  validateIdNumber,
  validateName,
  validatePassport,
  validateRulePhone,
} from '@/utils/form-helper'
import type { FormRule, FormRules } from '@/utils/form-validator'
import { trimAll } from '@/utils/grouped-text'

/**
 * Person and organisation are values of type, while passport is a value of id_number_type. That
 * two of them are 2 means nothing; they must not be exchanged.
 */
export const person = 1
export const organisation = 2
export const passport = 2

/**
 * Returns a new object each time, so that contacts in the list can be edited independently.
 */
export const emptyContact = (): Pick<CaseContact, 'name' | 'mobile'> => ({ name: '', mobile: '' })

const emptyForm = () => ({
  type: person,
  source: null as number | null,

  kehuname: '',
  gender: 1,
  sjphone: '',
  id_number_type: 1,
  id_card: '',
  passport: '',

  organization_type: null as number | null,
  name: '',
  id_number: '',
  /** What the register says of a suggested company. */
  org_type: undefined as string | undefined,
  contact_list: [emptyContact()],
})
export type ClientForm = ReturnType<typeof emptyForm>

/**
 * Each call creates a form of its own, with rules bound to it.
 */
export function useClientForm() {
  const form = reactive(emptyForm())

  // Passes as soon as one of the given fields is filled. It reads the form itself, since the value
  // handed to a validator is that of a single field.
  const anyOf = (...fields: ('sjphone' | 'id_card' | 'passport')[]): FormRule => ({
    validator: (_, __, callback) =>
      fields.some((field) => form[field]) ? callback() : callback(new Error('证件号与手机号至少填写一个')),
  })
  // A phone number excuses either document, but an ID card does not excuse a missing passport, nor
  // the reverse, because only the document of the chosen kind is sent. The second rule in each of
  // these lists checks the format.
  const rules: FormRules<ClientForm> = {
    source: { required: true, message: '客户来源不能为空' },
    kehuname: { required: true, validator: validateName, fieldText: '客户姓名' },
    sjphone: [anyOf('sjphone', 'id_card', 'passport'), { validator: validateRulePhone, ignoreSpace: true }],
    id_card: [anyOf('id_card', 'sjphone'), { validator: validateIdNumber, ignoreSpace: true }],
    passport: [anyOf('passport', 'sjphone'), { validator: validatePassport, fieldText: '护照' }],
    organization_type: { required: true, message: '单位类型不能为空' },
    name: { required: true, validator: validateClentName, fieldText: '客户名称' },
    id_number: {
      required: true,
      validator: validateCreditCode,
      fieldText: '社会统一信用代码',
      ignoreSpace: true,
    },
  }
  return { form, rules }
}

/** The client as it is sent. */
export function clientOf(form: ClientForm) {
  const { type, source, gender } = form
  const common = { type, source, gender, client_status: 3 }
  // Only one of the two document fields is sent: the passport as typed if id_number_type is 2,
  // otherwise the ID card through trimAll. Anything typed for an organisation stays behind.
  if (type === person)
    return {
      ...common,
      name: form.kehuname,
      common_phone: trimAll(form.sjphone),
      id_number_type: form.id_number_type,
      id_number: form.id_number_type === passport ? form.passport : trimAll(form.id_card),
    }
  // The phone is emptied on purpose, as one typed for a person may still be in the form. Contacts
  // are copied, so the added privacy_id does not end up in the form.
  return {
    ...common,
    name: form.name,
    organization_type: form.organization_type,
    common_phone: '',
    // A credit code is no passport, whatever was chosen for a person.
    id_number_type: 1,
    id_number: trimAll(form.id_number),
    org_type: form.org_type,
    contact_list: form.contact_list.map((contact) => ({ ...contact, privacy_id: 0 })),
  }
}
