/*
 * Backs a card payment form with its blank state, the expiry choices, a check that yields the key
 * of the first problem, and a masked form of the number.
 */
import { twoDigits } from '@/utils/text'

/** What is remembered of a card: everything but its security code. */
export interface SavedCard {
  cardNo: string
  /** "01" to "12", and four digits. */
  month: string
  year: string
  cardholderName: string
  cardholderMobilePhoneCountry: string
  cardholderMobilePhoneNumber: string
  cardholderEmail: string
}

export interface CardForm extends SavedCard {
  /**
   * A CardForm also fits where a SavedCard is expected, so the compiler won't notice if this is
   * left in when a card is remembered.
   */
  securityCode: string
}

export const emptyCardForm = (): CardForm => ({
  cardNo: '',
  month: '',
  year: '',
  securityCode: '',
  cardholderName: '',
  cardholderMobilePhoneCountry: '',
  cardholderMobilePhoneNumber: '',
  cardholderEmail: '',
})

export const expiryMonths = Array.from({ length: 12 }, (_, index) => twoDigits(index + 1))
/**
 * The given year and the 15 after it: 2030 gives "2030" to "2045".
 */
export const expiryYears = (thisYear: number) => Array.from({ length: 16 }, (_, index) => String(thisYear + index))

/**
 * The part before the @ is dotted or quoted; the domain is a bracketed IPv4 address or ends in at
 * least two letters.
 */
const email = /^(?:[^<>()[\]\\.,;:\s@"]+(?:\.[^<>()[\]\\.,;:\s@"]+)*|".+")@(?:\[\d{1,3}(?:\.\d{1,3}){3}\]|(?:[a-z\d-]+\.)+[a-z]{2,})$/i

/** The key of the text that tells what is wrong first; nothing when all is well. */
export function cardFormProblem(form: CardForm, { isRefusedUser = false } = {}) {
  // The order decides which text appears: an empty email is reported as missing before its format
  // is tested. A refused user gets the card number's text even for a well-formed number.
  const checks = [
    [/^\d{12,16}$/.test(form.cardNo) && !isRefusedUser, 'components_cardPayForm.cardNoTips'],
    [form.month && form.year, 'components_cardPayForm.monthTips'],
    [/^\d{3,4}$/.test(form.securityCode), 'components_cardPayForm.securityCodeTips'],
    [form.cardholderMobilePhoneCountry, 'common.pleaseSelectPhoneNumberAndCountryCode'],
    [form.cardholderMobilePhoneNumber, 'common.pleasecardholderMobilePhoneNumber'],
    [form.cardholderEmail, 'common.pleasecardholderEmail'],
    [email.test(form.cardholderEmail), 'reg.emailError'],
  ] as const
  return checks.find(([isFine]) => !isFine)?.[1]
}

/** "41111*******1111" */
export const maskCardNo = (cardNo: string) => cardNo.slice(0, 5) + '*'.repeat(Math.max(0, cardNo.length - 9)) + cardNo.slice(-4)
