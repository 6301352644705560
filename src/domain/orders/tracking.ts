/** The keys of the labels of a tracking line, by its untranslated text. */
export function trackingLabels(text: string, isDeparture = false) {
  const isSigned = /代收|签收/.test(text)
  return [
    ...isSigned ? ['logisticsDetails.signedFor' as const] : [],
    ...!isSigned && /派件|派送/.test(text) ? ['logisticsDetails.sendingItems' as const] : [],
    ...isDeparture ? ['logisticsDetails.thePackageHasBeenReleased' as const] : [],
  ]
}

/** A text around its first run of five or more digits, which is taken for a phone number. */
export function aroundPhone(text: string): [before: string, phone: string, after: string] {
  const found = /\d{5,}/.exec(text)
  return found ? [text.slice(0, found.index), found[0], text.slice(found.index + found[0].length)] : [text, '', '']
}
