const operations = ['navigateTo', 'redirectTo', 'reLaunch', 'switchTab', 'navigateBack']

/** Phones refuse a second navigation, in browsers it cancels the first without a reason, and a way back may only close a layer. */
const isHarmless = ({ errMsg = '' }: { errMsg?: string }) => / locked$|:fail$| onBackPress$/.test(errMsg)

/** Who taps twice on what opens a page has met no failure. */
export function forgiveDoubleTaps() {
  const returnValue = (navigation?: Promise<unknown>) =>
    navigation?.catch((error: { errMsg?: string }) => isHarmless(error) ? undefined : Promise.reject(error))
  for (const operation of operations)
    uni.addInterceptor(operation, { returnValue })
}
