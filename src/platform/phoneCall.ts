/** Opens the phone's keypad with a number. Unlike the framework's own call, that takes no permission. */
export function callNumber(phoneNumber: string) {
  if (__PHONE__)
    plus.runtime.openURL(encodeURI(`tel:${phoneNumber}`))
  else
    uni.makePhoneCall({ phoneNumber })
}
