import type { AgreementKey } from '@/domain/account/agreement'
import type { TextKey } from '@/locale'

/** A row of the settings that leads somewhere. */
export interface SettingLink {
  label: TextKey
  /** An address, an agreement, or what else a tap does. */
  to: `/${string}` | AgreementKey | (() => unknown)
  /** What is reported of a tap. */
  report?: string
  value?: string
  /** False hides the row. */
  when?: boolean
}

/** Rows that several pages have. */
export const links = {
  userAgreement: { label: 'appSetting.userAgreement', to: 'userAgreement', report: '点击菜单_用户协议' },
  privacyPolicy: { label: 'appSetting.privacyPolicy', to: 'privacyPolicy', report: '点击菜单_隐私政策' },
  recharge: { label: 'appSetting.balanceRechargeAgreement', to: 'balanceRechargeAgreement', report: '点击菜单_余额充值协议' },
  licences: { label: 'appSetting.qal', to: '/subPackages/pagesB/agreement/index?id=350', report: '点击菜单_资质证照' },
  risks: { label: 'appSetting.overseasPurchaseRiskNotice', to: 'overseasPurchaseRiskNotice', report: '点击菜单_海外代购风险提示' },
  notices: { label: 'appSetting.noticeSetting', to: '/pages/users/app_update/noticeSetting', report: '设置页_点击通知管理' },
  individuation: { label: 'appSetting.individuation', to: '/pages/users/app_update/individuation', report: '设置页_点击个性化推荐' },
  deleteAccount: { label: 'appSetting.deleteAccount', to: '/pages/users/app_update/cancelAccount', report: '点击菜单_注销账号' },
} satisfies Record<string, SettingLink>
