import { $api } from '@/api'

/** Whether the user holds a right. An empty list or record grants nothing. */
export async function checkAuthority(right: string): Promise<boolean> {
  const [, response] = await $api.user.checkRightApp({ right })
  const answer = response?.data.code === 1 && response.result
  return typeof answer === 'object' && answer ? Object.keys(answer).length > 0 : Boolean(answer)
}
