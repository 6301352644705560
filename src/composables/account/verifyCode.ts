import type { SentCode } from '@/api/login'
import { computed, onScopeDispose, ref } from 'vue'
import { $t } from '@/locale'
import { loadAndTell } from '../loading/whileLoading'

/** The button that has a verification code sent, and the wait until it may send another one. */
export function useVerifyCode() {
  const smsCountdown = ref(0)
  const disabled = computed(() => smsCountdown.value > 0)
  const text = computed(() => disabled.value ? `${smsCountdown.value}s` : $t('user_phone.getCode'))
  let isSending = false
  let end = 0
  let timer: ReturnType<typeof setInterval> | undefined

  /** By the clock, since timers rest while the phone sleeps. */
  function count() {
    smsCountdown.value = Math.max(0, Math.ceil((end - Date.now()) / 1000))
    if (!disabled.value)
      clearInterval(timer)
  }

  /** Starts the countdown, unless one is running. */
  function sendCode(seconds = 60) {
    if (disabled.value)
      return
    end = Date.now() + seconds * 1000
    timer = setInterval(count, 1000)
    count()
  }

  function resetCode() {
    end = 0
    count()
  }

  /** Has a code sent by `send` and tells the user how that went: with `sent`, or with what the service says. */
  async function requestCode(send: () => Promise<SentCode | null>, sent: string, waiting?: string) {
    if (disabled.value || isSending)
      return
    isSending = true
    await loadAndTell(async () => {
      const { expireTime, limitMsg } = await send() ?? {}
      sendCode(expireTime || undefined)
      return limitMsg || sent
    }, waiting)
    isSending = false
  }

  onScopeDispose(() => clearInterval(timer))

  return { smsCountdown, disabled, text, sendCode, resetCode, requestCode }
}
