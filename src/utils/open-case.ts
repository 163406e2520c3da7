import { $navigateTo } from './navigator'

export const openCase = (id: number) => $navigateTo({ url: `/pages/case/detail/index?id=${id}` })
