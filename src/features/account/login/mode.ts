import type { PreLoginResult } from './carrier'
import { computed, reactive, ref } from 'vue'
import { useLater } from '@/composables/ui/later'
import { pointReport } from '@/tracking/pointReport'
import { findOwnNumber } from './carrier'

export type LoginMode = 'code' | 'password' | 'oneClick'

/** The form doesn't wait longer for the carrier. */
const longestWait = 2000

/** Which way to sign in the page shows: the phone's own number when the carrier tells it, until the user turns to a form. */
export function useLoginMode(first: 'code' | 'password') {
  const formMode = ref(first)
  const ownNumber = ref<PreLoginResult>()
  const changedPhone = ref(false)
  const isLoading = ref(false)
  const current = computed<LoginMode>(() => ownNumber.value && !changedPhone.value ? 'oneClick' : formMode.value)
  const { later } = useLater()

  async function start() {
    isLoading.value = true
    later(() => isLoading.value = false, longestWait)
    ownNumber.value = await findOwnNumber()
    isLoading.value = false
  }

  /** A number that comes late doesn't take away a form that the user has turned to. */
  function keepForm() {
    changedPhone.value = true
    isLoading.value = false
  }

  function toggle() {
    formMode.value = current.value === 'password' ? 'code' : 'password'
    keepForm()
    pointReport.pageReport(`登录页_切换_${formMode.value === 'code' ? '验证码登录' : '账号登录'}`)
  }

  function changePhone() {
    pointReport.pageReport('极光一键登录->点击换号')
    formMode.value = first
    keepForm()
  }

  /** Tells whether there was a number to return to. */
  function returnToOneClick(): boolean {
    if (!ownNumber.value || !changedPhone.value)
      return false
    pointReport.pageReport('登录页返回至一键登录')
    changedPhone.value = false
    return true
  }

  return reactive({ current, ownNumber, isLoading, start, keepForm, toggle, changePhone, returnToOneClick })
}
