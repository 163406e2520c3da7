import { $api } from '@/api'

/** Whether the user holds a right, as far as the server answers. An empty list or record grants nothing. */
export async function checkAuthority(right: string): Promise<boolean | undefined> {
  const [, response] = await $api.user.checkRightApp({ right })
  if (response?.data.code !== 1) return undefined
  const answer = response.result
  return typeof answer === 'object' && answer ? Object.keys(answer).length > 0 : Boolean(answer)
}
