import type { SentCode } from '@/api/login'
import { reactive } from 'vue'
import { registerVerify } from '@/api/binding'
import { regSendSmsCode, sendEmailCode, sendEmailCodeV2 } from '@/api/login'
import { useVerifyCode } from '@/composables/account/verifyCode'
import { loadAndTell } from '@/composables/loading/whileLoading'
import { useAction } from '@/composables/ui/action'
import { $t } from '@/locale'
import { RequestError } from '@/request/error'

/** This endpoint refuses in an answer that is no failure. */
async function sendRegistrationCode(email: string): Promise<SentCode> {
  const { status, msg } = await sendEmailCode({ email })
  const refusals: Partial<Record<number, string>> = { 211: $t('reg.emailExists'), 212: msg, 213: $t('reg.emailSendMore') }
  if (status !== 200)
    throw new RequestError('refused', refusals[status] ?? 'params error')
  return {}
}

/** The ways in which a form has a verification code sent, and the one countdown of its button. */
export function useCodes() {
  const { smsCountdown, requestCode, resetCode } = useVerifyCode()
  const { run } = useAction()

  const request = (send: () => Promise<SentCode | null>, sent: string) => requestCode(send, sent, $t('reg.getSmsLoading'))

  return reactive({
    smsCountdown,
    resetCode,
    toPhone: (phone: string) => request(() => regSendSmsCode(phone), $t('reg.sendSmsSuccess')),
    toEmail: (email: string) => request(() => sendEmailCodeV2({ email }), $t('reg.emailSendSuccess')),
    /** For the older pages of the phone number and the password, which show what the service says. */
    toPhoneByOlderCall: (phone: string) => request(async () => ({ limitMsg: (await registerVerify(phone)).message }), $t('reg.sendSmsSuccess')),
    /** The service limits these by itself, so most forms let them be asked for again at once. */
    toNewEmail: (email: string, { countsDown = false } = {}) => countsDown
      ? request(() => sendRegistrationCode(email), $t('reg.emailSendSuccess'))
      : run(() => loadAndTell(() => sendRegistrationCode(email).then(() => $t('reg.emailSendSuccess')))),
  })
}
