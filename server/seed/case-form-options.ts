/*
 * Supplies the choices of the case form: the tree of case types, and the lists for entrusting,
 * charging and paying. Codes come mostly from the enums shared with the client, so the form and
 * the stored cases agree on them, while the labels are written here. Case type labels are the
 * exception: they are read from the options already in the firm, which must be seeded before
 * caseTypes is called.
 */
import type { Option, TreeOption } from '../../src/api/base.ts'
import {
  CATEGORY_ENUM,
  CHARGE_TYPE,
  ENTRUST_TYPE_ENUM,
  MADDATOR_CLIENT_RELATION_LIST,
  PAY_MODE_TYPE_ENUM,
  REFER_OBJ,
  RISK_TYPE_ENUM,
  TYPE_AND_PAY_TYPE,
} from '../../src/api/case-enums.ts'
import type { Seed } from '../firm.ts'

/**
 * Flat lists use code and name, whereas trees use value and label; the two shapes are not
 * interchangeable.
 */
const option = (code: number, name: string): Option => ({ code, name })
/**
 * A leaf has no children key at all, rather than one that is undefined or an empty list.
 */
const branch = (value: number, label: string, children?: TreeOption[]): TreeOption => ({
  value,
  label,
  ...(children && { children }),
})

/**
 * Short names for two long enums, to keep the tables below readable.
 */
const relation = MADDATOR_CLIENT_RELATION_LIST
const way = TYPE_AND_PAY_TYPE

/**
 * The order of the keys sets the ids of the top level, 901 to 903, so a new group belongs at the
 * end if the existing ids are to stay.
 */
const groups: Record<string, number[]> = {
  诉讼仲裁: [
    CATEGORY_ENUM.Civil,
    CATEGORY_ENUM.Criminal,
    CATEGORY_ENUM.Administration,
    CATEGORY_ENUM.AdministrationReconsideration,
    CATEGORY_ENUM.CommercialArbitration,
    CATEGORY_ENUM.LaborArbitration,
  ],
  顾问服务: [CATEGORY_ENUM.PerennialConsultant, CATEGORY_ENUM.SpecialConsultant, CATEGORY_ENUM.Consult],
  非诉业务: [
    CATEGORY_ENUM.LawyerLetter,
    CATEGORY_ENUM.DueDiligence,
    CATEGORY_ENUM.Opinion,
    CATEGORY_ENUM.Witness,
    CATEGORY_ENUM.Mediate,
    CATEGORY_ENUM.BankruptcyAdministration,
    CATEGORY_ENUM.SpecialProject,
    CATEGORY_ENUM.SpecialServices,
    CATEGORY_ENUM.Proctor,
    CATEGORY_ENUM.Other,
  ],
}

const seed: Seed = {
  // Each category listed in groups needs an entry in options.case_type; a missing one throws when
  // its name is read. The category code itself becomes the value of the leaf.
  caseTypes: ({ options }) =>
    Object.entries(groups).map(([label, categories], index) =>
      branch(
        901 + index,
        label,
        categories.map((category) =>
          branch(category, options.case_type.find(({ code }) => code === category)!.name),
        ),
      ),
    ),
  // Payment types nest under the charge type they belong to, and accounts under their way of
  // paying. Ways without accounts are leaves.
  caseFormOptions: () => ({
    bid_type: [
      branch(ENTRUST_TYPE_ENUM.Entrust, '委托'),
      branch(ENTRUST_TYPE_ENUM.Assign, '指派'),
      branch(ENTRUST_TYPE_ENUM.LegalAidCenter, '法律援助中心'),
      branch(ENTRUST_TYPE_ENUM.Court, '法院指定'),
      branch(ENTRUST_TYPE_ENUM.office, '律所指派'),
      branch(ENTRUST_TYPE_ENUM.Other, '其他'),
    ],
    nature_list: [option(1, '公诉案件'), option(2, '自诉案件'), option(3, '刑事附带民事诉讼')],
    mandator_client_relation_list: [
      option(relation.Oneself, '本人'),
      option(relation.Relatives, '亲属'),
      option(relation.Friend, '朋友'),
      option(relation.Other, '其他'),
    ],
    charge_type_to_pay_type_list: [
      branch(CHARGE_TYPE.Quota, '固定收费', [
        branch(way.Disposable, '一次性付款'),
        branch(way.Staging, '分期付款'),
        branch(way.Phase, '按阶段付款'),
      ]),
      branch(CHARGE_TYPE.Risk, '风险收费', [branch(way.TotalRisk, '全风险'), branch(way.HalfRisk, '半风险')]),
    ],
    risk_type: [option(RISK_TYPE_ENUM.Solid, '固定金额'), option(RISK_TYPE_ENUM.Percent, '按比例')],
    refer_obj_list: [
      option(REFER_OBJ.AccordingToTheQuantities, '按诉讼标的额'),
      option(REFER_OBJ.CollectPaymentAccordingToExecution, '按执行回款金额'),
      option(REFER_OBJ.AccordanceWithClauseImpairment, '按减损金额'),
      option(REFER_OBJ.AmountOfJudgment, '按判决金额'),
    ],
    pay_mode: [
      branch(PAY_MODE_TYPE_ENUM.Cash, '现金'),
      branch(PAY_MODE_TYPE_ENUM.Bank, '银行转账', [
        branch(201, '城东支行（尾号3106）'),
        branch(202, '云畈支行（尾号8820）'),
      ]),
      branch(PAY_MODE_TYPE_ENUM.Wechat, '微信', [branch(301, '律所微信收款账户')]),
      branch(PAY_MODE_TYPE_ENUM.Alipay, '支付宝', [branch(401, '律所支付宝收款账户')]),
      branch(PAY_MODE_TYPE_ENUM.Scan, '扫码支付'),
      branch(PAY_MODE_TYPE_ENUM.Online, '用户在线支付'),
    ],
    risk_value_max_rate: [
      { code: 100, max: 18 },
      { code: 500, max: 15 },
      { code: 1000, max: 12 },
      { code: 5000, max: 9 },
      { code: 0, max: 6 },
    ],
  }),
}
export default seed
