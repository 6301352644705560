import { askCarrier, JV_INIT_SUCCESS_CODE, JV_LOGIN_SUCCESS_CODE, JV_NOT_PRE_LOGIN_ERROR_CODE, JV_PRE_LOGIN_SUCCESS_CODE } from '@/platform/carrierLogin'
import { pointReport } from '@/tracking/pointReport'
import { mask } from '@/utils/mask'

interface Carrier { slogan: string, agreementName: string, agreementUrl: string }

const JV_OPREATOR_MAP: Partial<Record<string, Carrier>> = {
  CM: { slogan: '中国移动提供认证服务', agreementName: '中国移动认证服务条款', agreementUrl: 'https://wap.cmpassport.com/resources/html/contract.html' },
  CU: { slogan: '中国联通提供认证服务', agreementName: '中国联通认证服务协议', agreementUrl: 'https://opencloud.wostore.cn/authz/resource/html/disclaimer.html' },
  CT: { slogan: '天翼账号提供认证服务', agreementName: '天翼账号服务与隐私协议', agreementUrl: 'https://e.189.cn/sdk/agreement/detail.do' },
}

/** The masked number of the SIM card, and who vouches for it. */
export interface PreLoginResult extends Carrier { mobile: string }

/** The carrier's answer may hold a login token. */
const report = (text: string, answer: object) => pointReport.pageReport(`${text}===>${JSON.stringify(mask(answer))}`)

async function preLogin(): Promise<PreLoginResult | undefined> {
  const answer = await askCarrier('preLogin')
  report('极光一键登录预取号结果', answer)
  if (answer.code !== JV_PRE_LOGIN_SUCCESS_CODE)
    return
  const carrier = JV_OPREATOR_MAP[answer.operatorType ?? ''] ?? { slogan: '', agreementName: '', agreementUrl: '' }
  return { ...carrier, mobile: answer.mobile || '未知手机号' }
}

/** Looks up the number that could log in with one tap; nothing when this phone can't. */
export async function findOwnNumber(): Promise<PreLoginResult | undefined> {
  pointReport.pageReport('初始化极光一键登录sdk')
  const start = await askCarrier('init')
  if (start.code !== JV_INIT_SUCCESS_CODE)
    return void report('极光一键登录sdk初始化失败', start)
  report('极光一键登录sdk初始化成功', start)
  const check = await askCarrier('checkVerifyEnable')
  report('极光一键登录sdk环境检查结果', check)
  return check.enable ? preLogin() : undefined
}

/** The token by which the carrier vouches for the number. A look-up that has grown old is renewed, once. */
export async function getCarrierToken(mayRenew = true): Promise<string | undefined> {
  pointReport.pageReport('用户点击极光一键登录按钮')
  pointReport.pageReport('开始极光一键登录')
  const answer = await askCarrier('loginAuth')
  report('极光一键登录结果', answer)
  if (answer.code === JV_NOT_PRE_LOGIN_ERROR_CODE && mayRenew && await preLogin())
    return getCarrierToken(false)
  return answer.code === JV_LOGIN_SUCCESS_CODE ? answer.loginToken : undefined
}
