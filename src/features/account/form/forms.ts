import type { Channel } from '../service/registration'
import type { UserInfo } from '@/domain/account/user'
import type { TextKey } from '@/locale'
import { checkCode, checkEmail, checkPhone, checkPwd, emailLength } from '@/domain/account/inputChecks'
import { boundEmail } from '@/domain/account/user'
import { $t } from '@/locale'

export type FieldName = 'nickname' | 'account' | 'code' | 'email' | 'oldPassword' | 'password' | 'confirmPassword'
export type Values = Record<FieldName, string>

export interface Field {
  name: FieldName
  label: string
  /** Also the message when it is empty. */
  placeholder: string
  format?: { isRight: (value: string) => boolean, message: TextKey }
  /** What it holds at first. */
  value?: string
  isReadOnly?: boolean
  isPassword?: boolean
  maxlength?: number
}

export type Operation = 'submitNickname' | 'submitCode' | 'submitPassword' | 'submitOldPassword' | 'submitChangeEmailOrPhone' | 'submitBindInfo' | 'submitAccountLogin'

export interface FormStep {
  fields: Field[]
  button: TextKey
  operation: Operation
  /** Where the code goes. */
  channel?: Channel
  /** Is asked before the operation runs. */
  question?: TextKey
}

export interface Form {
  title: TextKey
  steps: FormStep[]
  /** The owner may prove himself by the other channel too. */
  canChangeChannel?: boolean
}

type Words = Extract<TextKey, `userForm.${string}`> extends `userForm.${infer Key}` ? Key : never

const text = (key: Words) => $t(`userForm.${key}`)

/** Without a placeholder of its own a field asks for its label. */
const field = (name: FieldName, label: Words, placeholder?: Words, more?: Partial<Field>): Field =>
  ({ name, label: text(label), placeholder: placeholder ? text(placeholder) : text('pleaseEnter') + text(label), ...more })

const asPhone = (message: TextKey = 'userForm.phoneErrorTips') => ({ format: { isRight: checkPhone, message } })
const asEmail = () => ({ maxlength: emailLength, format: { isRight: checkEmail, message: 'userForm.emailErrorTips' as const } })

const code = () => field('code', 'verificationCode', 'pleaseEnterTheVerificationCode', { maxlength: 6, format: { isRight: checkCode, message: 'login.codeErrTips' } })
const phone = (more?: Partial<Field>) => field('account', 'phoneNumber', 'pleaseEnterYourPhoneNumber', more)
const email = (more?: Partial<Field>) => field('account', 'email', 'pleaseEnterYourEmail', more)

/** One that exists may be older than today's rule, so only a new one is held to it. */
const password = (name: FieldName, label: Words, placeholder: Words) => field(name, label, placeholder, { isPassword: true })
const newPassword = (...words: Parameters<typeof password>): Field => ({ ...password(...words), format: { isRight: checkPwd, message: 'login.pwdError' } })

type User = Partial<UserInfo>

const resetPassword = (title: TextKey, user: User): Form => ({
  title,
  steps: [
    { channel: 'phone', fields: [phone({ value: user.phone }), code()], button: 'userForm.nextStep', operation: 'submitCode' },
    {
      fields: [newPassword('password', 'password', 'pleaseInputAPassword'), newPassword('confirmPassword', 'confirmPassword', 'pleaseEnterThePasswordAgain')],
      button: 'userForm.complete',
      operation: 'submitPassword',
    },
  ],
})

/** The code goes to what the account has bound and nowhere else, or it wouldn't prove its owner. */
const proveOwner = (account: Field, channel: Channel, user: User): FormStep => ({
  channel,
  fields: [{ ...account, value: channel === 'phone' ? user.phone : boundEmail(user), maxlength: emailLength, isReadOnly: true }, code()],
  button: 'userForm.nextStep',
  operation: 'submitCode',
})

const bind = (channel: Channel, account: Field, question?: TextKey): FormStep =>
  ({ channel, fields: [account, code()], button: question ? 'userForm.complete' : 'userForm.confirmBinding', operation: 'submitChangeEmailOrPhone', question })

const completeAccount = (channel: Channel, fields: Field[]): Form =>
  ({ title: 'userForm.bindInfo', steps: [{ channel, fields, button: 'userForm.confirm', operation: 'submitBindInfo' }] })

/** The forms by the `type` of the page's address. `channel` is the one that the user has switched to. */
const typeList: Partial<Record<number, (user: User, channel?: Channel) => Form>> = {
  1: user => ({
    title: 'userForm.changeNickname',
    steps: [{
      fields: [field('nickname', 'nickname', 'pleaseEnterANickname', { value: user.nickname, maxlength: 20 })],
      button: 'userForm.preservation',
      operation: 'submitNickname',
    }],
  }),
  2: user => resetPassword('userForm.forgotPassword', user),
  3: user => resetPassword('userForm.setPassword', user),
  4: (user, channel = 'email') => ({
    title: 'userForm.changeEmailAddress',
    canChangeChannel: Boolean(user.phone),
    steps: [
      proveOwner(channel === 'email' ? field('account', 'originalEmail', 'pleaseEnterYourOriginalEmail') : phone(), channel, user),
      bind('email', field('account', 'newEmailAddress', 'pleaseEnterANewEmailAddress', asEmail()), 'userForm.changeBindEmailTips'),
    ],
  }),
  5: () => ({ title: 'userForm.bindEmail', steps: [bind('email', email(asEmail()))] }),
  6: () => ({ title: 'userForm.bindPhone', steps: [bind('phone', phone(asPhone('login.mobileErrTips')))] }),
  7: (user, channel = 'phone') => ({
    title: 'userForm.changePhone',
    canChangeChannel: Boolean(boundEmail(user)),
    steps: [
      proveOwner(channel === 'phone' ? field('account', 'originalPhoneNumber') : email(), channel, user),
      bind('phone', field('account', 'newPhoneNumber', undefined, asPhone()), 'userForm.changeBindPhoneTips'),
    ],
  }),
  8: () => ({
    title: 'userForm.changePassword',
    steps: [{
      fields: [
        password('oldPassword', 'oldPassword', 'pleaseEnterTheOldPassword'),
        newPassword('password', 'newPassword', 'pleaseEnterTheNewPassword'),
        newPassword('confirmPassword', 'confirmPassword', 'pleaseEnterTheNewPasswordAgain'),
      ],
      button: 'userForm.confirmModification',
      operation: 'submitOldPassword',
    }],
  }),
  9: user => completeAccount('phone', [phone(asPhone()), code(), email({ ...asEmail(), name: 'email', value: boundEmail(user) })]),
  10: () => ({
    title: 'login.accountLogin',
    steps: [{ fields: [field('account', 'account', undefined, { maxlength: emailLength }), password('password', 'password', 'pleaseInputAPassword')], button: 'login.enter', operation: 'submitAccountLogin' }],
  }),
  11: () => completeAccount('email', [email(asEmail()), code()]),
}

/** These change the account of who is logged in. A first password is set by a code, which proves its owner by itself. */
export const isForUsers = (type: number) => [1, 4, 5, 6, 7, 8].includes(type)

/** The forms that bind ask for no proof of the owner, so an address that leads there must not replace what is bound. */
export function formTypeFor(asked: number, user: User): number {
  if (asked === 5 && boundEmail(user))
    return 4
  return asked === 6 && user.phone ? 7 : asked
}

export const formOf = (type: number, user: User, channel?: Channel) => typeList[type]?.(user, channel)

/** What a step holds: what the user typed, and elsewhere what its fields begin with. */
export function valuesOf({ fields }: FormStep, typed: Partial<Values>): Values {
  const values = { nickname: '', account: '', code: '', email: '', oldPassword: '', password: '', confirmPassword: '' }
  for (const { name, value, isReadOnly } of fields)
    values[name] = (isReadOnly ? value : typed[name] ?? value) ?? ''
  return values
}

/** What is wrong with the first field that isn't right; the empty text when all are. */
export function faultOf(fields: Field[], values: Values): string {
  for (const { name, placeholder, format } of fields) {
    if (!values[name].trim())
      return placeholder
    if (format && !format.isRight(values[name]))
      return $t(format.message)
    if (name === 'confirmPassword' && values.confirmPassword !== values.password)
      return $t('user_pwd_edit.pwdErr_1')
  }
  return ''
}
