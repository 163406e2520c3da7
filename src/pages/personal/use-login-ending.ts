import { shallowRef } from 'vue'
import { getToken, logout } from '@/utils/login'

/** Ends the login whose credential has changed: at once or after three seconds, on whatever page. */
export function useLoginEnding() {
  const secondsLeft = shallowRef(0)
  let timer: ReturnType<typeof setInterval> | undefined
  let token = ''

  function endSoon() {
    token = getToken()
    secondsLeft.value = 3
    timer = setInterval(() => {
      secondsLeft.value--
      if (secondsLeft.value === 0) endNow()
    }, 1000)
  }

  function endNow() {
    clearInterval(timer)
    if (getToken() === token) void logout()
  }

  return { secondsLeft, endSoon, endNow }
}
