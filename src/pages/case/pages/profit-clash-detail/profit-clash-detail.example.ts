/**
 * Supplies sample values with two clients, the first of them listed twice.
 */
const tip = (id: number, level: number) => ({ id, level, level_name: `${level}级` })

export default {
  clientParams: { mandator_client_ids: [tip(3014, 1)], client_ids: [tip(3014, 1), tip(3039, 2)] },
  caseFormParams: { category_id: 1 },
}
