/*
 * Gathers the rules for the fields of a case's form in one record, keyed by field. Most ask for a
 * value and carry the message shown without one, while addresses, phone, email and free text go to
 * shared validators. `content` has two rules, so an empty text and one of a single character get
 * different messages.
 */
import { validateAddress, validateEMail, validateGeneral, validateRulePhone } from '@/utils/form-helper'
import type { FieldRules } from '@/utils/form-validator'

/**
 * Builds a fresh rule at each call, so no two fields share an object.
 */
const required = (message: string) => ({ required: true, message })

/** What the parts of a case's form ask of their fields. */
export const caseFormRules = {
  isRequired: { required: true },
  bid_type: required('请选择委托类型'),
  client_list: required('请选择当事人'),
  contact_list: {},
  agent_name: required('请输入指派机构'),
  category_ids: required('请选择案由'),
  agency_steps: required('请选择服务范围'),
  current_step: required('请选择当前阶段'),
  agent_admin_ids: required('请选择指派律师'),
  mandator_client_list: required('委托人不能为空'),
  opposite_client_list: required('请选择其他当事人'),
  mandator_client_relation: required('请选择与当事人关系'),
  is_law_aid: required('请选择是否为法援'),
  is_involve_foreign: required('请选择是否涉外'),
  edifact_scope: required('请选择行政范围'),
  nature: required('请选择案件性质'),
  mandator_contact_client_id: required('请选择委托人指派联系人'),
  start_end_time: { message: '请选择起止日期' },
  post_address: { validator: validateAddress },
  address: { validator: validateAddress, fieldText: '联系地址' },
  content: [required('事由不能为空'), { min: 2, message: '事由至少2个字符' }],
  phone: { validator: validateRulePhone },
  email: { validator: validateEMail },
  digest: { validator: validateGeneral },
} satisfies Record<string, FieldRules>
