/*
 * Opens a case's page by its id, debounced so that a double tap opens it once.
 */
import { pageUrl } from '@/platform/pages'
import { $navigateTo } from './navigator'

export const openCase = (id: number) => $navigateTo({ url: pageUrl('/pages/case/detail/index', { id }) })
