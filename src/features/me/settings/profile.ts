/*
 * Turns the user's data into the texts and links of the profile settings. Forms share one page and
 * differ by a type number; `accountLinks` picks the number from what is already bound or set.
 */
import type { SettingLink } from './links'
import type { UserInfo } from '@/domain/account/user'
import { boundEmail } from '@/domain/account/user'
import { $t } from '@/locale'

type User = Partial<UserInfo>

export function displayNickname({ nickname }: User): string {
  // Spreading splits by code point, so an emoji is not cut in half as `slice` on the string could
  // do.
  const letters = [...nickname || $t('user.name')]
  return letters.slice(0, 10).join('') + (letters.length > 10 ? '...' : '')
}

export function sexText({ sex, birthday }: User): string {
  // With sex 0 a known birthday gives an empty text, and otherwise the member centre is suggested.
  // A missing sex falls through to secrecy.
  if (sex === 0)
    return birthday ? '' : $t('vipRule.goToTheMemberCenter')
  return $t(sex === 1 ? 'reg.male' : sex === 2 ? 'reg.female' : 'reg.secrecy')
}

/**
 * `as const` keeps the address a template type that begins with a slash, which `SettingLink`
 * demands.
 */
const form = (type: number, report: string) => ({ to: `/pages/users/app_update/userForm?type=${type}`, report: `设置页_个人信息_点击${report}` }) as const

export const nicknameForm = form(1, '修改昵称')

/** The rows that lead to the account's forms, each to the one that fits what the user has. */
export function accountLinks(user: User) {
  const { phone, isSetPassword } = user
  const email = boundEmail(user)
  const unbound = $t('appSetting.unbound')
  return {
    phone: { label: 'appSetting.bindPhone', value: phone || unbound, ...phone ? form(7, '更改手机号') : form(6, '绑定手机') },
    email: { label: 'appSetting.bindEmail', value: email || unbound, ...email ? form(4, '更换邮箱') : form(5, '绑定邮箱') },
    password: {
      label: 'appSetting.password',
      value: $t(isSetPassword ? 'appSetting.clickToChangePassword' : 'appSetting.goToSetPassword'),
      when: Boolean(phone),
      ...isSetPassword ? form(8, '更换密码') : form(3, '设置密码'),
    },
  } satisfies Record<string, SettingLink>
}
