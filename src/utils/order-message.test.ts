import { expect, test, vi } from 'vitest'
import { getCurrentPages, startPages } from '@/platform/pages'
import { systemLayer } from '@/platform/system'
import { showAuthService, showConsultMessage } from './order-message'

const popup = '/pages/global-popup/'

test('of two popups the later replaces the earlier, even while its code still loads', async () => {
  const load = async (path: string) => {
    if (path.endsWith('auth-message')) await new Promise((resolve) => setTimeout(resolve, 400))
    return { default: {} }
  }
  const paths = ['/home', `${popup}auth-message`, `${popup}consult-message`]
  startPages(
    paths.map((path) => ({ path, meta: {}, window: {} })),
    load,
    '/home',
  )
  await vi.waitFor(() => expect(getCurrentPages()).toHaveLength(1))
  showAuthService({ id: 1 })
  await vi.waitFor(() => expect(systemLayer.opening).toBeDefined())
  showConsultMessage({ id: 2 })
  await vi.waitFor(() =>
    expect(getCurrentPages().map(({ route }) => route)).toEqual([
      'home',
      'pages/global-popup/consult-message',
    ]),
  )
})
