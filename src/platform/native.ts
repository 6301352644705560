import { config } from '@/config/build'
import { nativePlugin } from './plugin'

type Answer = (yes: boolean) => void
type Question = 'getIsZhuoyitong' | 'getIsYybPc'

interface Plugin extends Record<Question, (options: object, answer: Answer) => void> {
  onUserCaptureScreen: (options: object, done: () => void) => void
  offUserCaptureScreen: () => void
}

const plugin = nativePlugin<Partial<Plugin>>('Zorvik-Native')
let isYybPc = false

function ask(question: Question, answer: Answer) {
  if (plugin?.[question])
    plugin[question]({}, answer)
  else
    answer(false)
}

/** Only the package itself counts: what a developer chose changes nothing of the phone. */
export const checkIsHuaWei = () => config.appPlatform === 'android_cn' && config.adProType === 'huawei'

/** Whether a Huawei phone runs this client inside its compatibility environment for Android. */
export function checkIsZhuoyiTong(answer: Answer) {
  if (checkIsHuaWei())
    ask('getIsZhuoyitong', answer)
  else
    answer(false)
}

/** Asks whether the client runs on a PC, in the runtime of the store "yyb"; `getIsYybPc` knows it from then on. */
export function checkIsYybPc(answer?: Answer) {
  ask('getIsYybPc', (yes) => {
    isYybPc = yes
    answer?.(yes)
  })
}

export const getIsYybPc = () => isYybPc

let tellOfScreenshot: (() => void) | undefined

/** All that a browser tells of screenshots. */
function onKey({ key }: KeyboardEvent) {
  if (key === 'PrintScreen')
    tellOfScreenshot?.()
}

export function onUserCaptureScreen(done: () => void) {
  tellOfScreenshot = done
  if (__PHONE__)
    plugin?.onUserCaptureScreen?.({}, () => tellOfScreenshot?.())
  else
    window.addEventListener('keyup', onKey)
}

export function offUserCaptureScreen() {
  tellOfScreenshot = undefined
  if (__PHONE__)
    plugin?.offUserCaptureScreen?.()
  else
    window.removeEventListener('keyup', onKey)
}
