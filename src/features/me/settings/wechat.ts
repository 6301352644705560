/*
 * Binds or unbinds WeChat, chosen by the bound flag in the app store. Either way runs its request
 * under a loading sign and with a recheck against fresh user info, then ends in `showBound`, which
 * updates the store and tells the user.
 */
import { bindingWeChat, unbindWeChatV2 } from '@/api/login'
import { withRecheck } from '@/composables/loading/recheck'
import { whileLoading } from '@/composables/loading/whileLoading'
import { confirm } from '@/composables/ui/dialogs'
import { $t } from '@/locale'
import { getWechatIdentity, OutsideLoginError } from '@/platform/outsideLogin'
import { isIos } from '@/platform/systemInfo'
import { tw } from '@/platform/toast'
import { useApp } from '@/store/app'
import { pointReport } from '@/tracking/pointReport'

const loginType = () => isIos() ? 'iosWx' : 'androidWx'

function showBound(isBound: boolean) {
  // The flag is set locally first, so the page does not wait for the refresh, whose failure is
  // ignored.
  useApp().changInfo({ amount1: 'isBindWechat', amount2: isBound })
  useApp().USERINFO().catch(() => {})
  tw($t(isBound ? 'appSetting.weChatBindingSuccessful' : 'appSetting.weChatUnbindSuccessful'))
}

const isBoundNow = async () => Boolean((await useApp().USERINFO()).isBindWechat)

async function bind() {
  pointReport.pageReport('设置页_绑定微信')
  // A failed identity request ends the binding without rejecting. Only a failure at the 'profile'
  // step shows a message.
  const identity = await getWechatIdentity().catch((error) => {
    if (error instanceof OutsideLoginError && error.step === 'profile')
      tw($t('login.getUserinfoFail'))
  })
  if (!identity)
    return
  await whileLoading(() => withRecheck(() => bindingWeChat({ ...identity, type: loginType() }), isBoundNow))
  showBound(true)
}

async function unbind() {
  pointReport.pageReport('设置页_打开解绑微信弹窗')
  const text = `${$t('appSetting.weChatBindingTips')}\n${$t('appSetting.weChatBindingTips1')}`
  if (!await confirm({ title: $t('common.tips'), text, confirmText: $t('appSetting.relieve') }))
    return
  pointReport.pageReport('设置页_确认解绑微信')
  // The recheck gives false while the account is still bound, and otherwise an answer with an
  // empty message, which stands for success without a new token.
  const { message: token } = await whileLoading(() => withRecheck(() => unbindWeChatV2(loginType()), async () => !await isBoundNow() && { message: '' }))
  // The answer's message is a new login token, when there is one.
  if (token)
    useApp().LOGIN({ token })
  showBound(false)
}

/** Binds the user's WeChat to his account, or takes it off. Rejects when the service refuses. */
export const changeWechat = () => useApp().userInfo.isBindWechat ? unbind() : bind()
