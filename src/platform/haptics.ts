import { isIos } from './systemInfo'

interface Impact { prepare: () => void, init: (style: number) => void, impactOccurred: () => void }

function impactOnIos() {
  const Generator = plus.ios.importClass('UIImpactFeedbackGenerator') as unknown as new () => Impact
  const impact = new Generator()
  impact.prepare()
  impact.init(1)
  impact.impactOccurred()
}

/** A short tap that the finger feels, where the device can. */
export function onFeedTap() {
  if (__PHONE__ && isIos())
    impactOnIos()
  else
    uni.vibrateShort({ fail: () => {} })
}
