/*
 * Holds the form for an opposite party, its rules and its conversion into the data that is sent. A
 * person and an organisation share one flat form with separate fields for name and number, so
 * switching the type loses nothing that was typed. Which of these fields count is decided by type
 * when oppositeOf builds the result.
 */
import { reactive } from 'vue'
import {
  validateAddress,
  validateClentName,
  validateContactWay,
  validateCreditCode,
  validateIdNumber,
  validateName,
} from '@/utils/form-helper'
import type { FormRules } from '@/utils/form-validator'
import { trimAll } from '@/utils/grouped-text'

/**
 * The value of type for a person; oppositeOf treats any other value as an organisation.
 */
export const person = 1

/**
 * A function, so that each form gets an object of its own.
 */
const emptyForm = () => ({
  type: person,

  c_name: '',
  gender: 1,
  id_card: '',

  party_type: null as number | null,
  name: '',
  id_number: '',

  agent_name: '',
  agent_phone: '',
  agent_address: '',
})
type OppositeForm = ReturnType<typeof emptyForm>

export const useOppositeForm = () => reactive(emptyForm())

/**
 * Covers the fields of both types. Names and the party type are required; the numbers and whatever
 * concerns the agent may stay empty.
 */
export const rules: FormRules<OppositeForm> = {
  c_name: { required: true, validator: validateName, fieldText: '相对方姓名' },
  id_card: { validator: validateIdNumber, ignoreSpace: true },
  party_type: { required: true, message: '相对方类型不能为空' },
  name: { required: true, validator: validateClentName, fieldText: '相对方名称' },
  id_number: { validator: validateCreditCode, fieldText: '社会统一信用代码', ignoreSpace: true },
  agent_name: { validator: validateName, fieldText: '代理人姓名' },
  agent_phone: { validator: validateContactWay },
  agent_address: { validator: validateAddress },
}

/** The party as it is sent. */
export function oppositeOf({ c_name, id_card, party_type, name, id_number, ...common }: OppositeForm) {
  // A person's c_name and id_card are sent as name and id_number, and party_type is left out. An
  // organisation keeps its own fields, and what was typed for a person is dropped, except gender,
  // which goes along in both cases. The rules of both numbers ignore spaces, so trimAll has to
  // deal with them here.
  return common.type === person
    ? { ...common, name: c_name, id_number: trimAll(id_card) }
    : { ...common, party_type, name, id_number: trimAll(id_number) }
}
