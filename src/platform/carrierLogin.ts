import { sandboxHost } from '@/config/hosts'
import { askOtherApp } from './otherApp'
import { nativePlugin } from './plugin'
import { testIdentity } from './testIdentity'

export const JV_INIT_SUCCESS_CODE = 8000
export const JV_PRE_LOGIN_SUCCESS_CODE = 7000
export const JV_LOGIN_SUCCESS_CODE = 6000
/** The number that was looked up before isn't good any more. */
export const JV_NOT_PRE_LOGIN_ERROR_CODE = 6005

interface Answers {
  init: { code: number }
  checkVerifyEnable: { enable: boolean }
  preLogin: { code: number, operatorType?: string, mobile?: string }
  loginAuth: { code: number, loginToken?: string }
}

// The names of the steps, their one argument and `enable` are assumed, until somebody who has the plugin confirms them.
type Plugin = { [Step in keyof Answers]: (answer: (result: Answers[Step]) => void) => void }

const withTestCard: Answers = {
  init: { code: JV_INIT_SUCCESS_CODE },
  checkVerifyEnable: { enable: true },
  preLogin: { code: JV_PRE_LOGIN_SUCCESS_CODE, operatorType: 'CM', mobile: testIdentity.maskedPhone },
  loginAuth: { code: JV_LOGIN_SUCCESS_CODE, loginToken: testIdentity.carrierToken },
}

const withoutPlugin: Answers = { init: { code: -1 }, checkVerifyEnable: { enable: false }, preLogin: { code: -1 }, loginAuth: { code: -1 } }

/** One step of the login by which the carrier vouches for the number of the SIM card. */
export const askCarrier = <Step extends keyof Answers>(step: Step) => askOtherApp(new Promise<Answers[Step]>((answer) => {
  const plugin = nativePlugin<Plugin>('PureJVerification')
  if (plugin)
    plugin[step](answer)
  else
    answer((!__PHONE__ && sandboxHost ? withTestCard : withoutPlugin)[step])
})).then(answer => answer === 'silent' ? withoutPlugin[step] : answer).catch(() => withoutPlugin[step])
