const entry = 'appEnvironment'

/** The phone bridge, as far as it is used here; its published types know no further arguments. */
interface Bridge {
  invoke: (target: unknown, method: string, ...values: unknown[]) => unknown
}

const androidName = () => (plus.android as unknown as Bridge).invoke(plus.android.runtimeMainActivity(), 'getPackageName')

function fromAndroid(): unknown {
  try {
    const withMetaData = 128
    const java = plus.android as unknown as Bridge
    const activity = plus.android.runtimeMainActivity()
    const manager = java.invoke(activity, 'getPackageManager')
    const info = java.invoke(manager, 'getApplicationInfo', androidName(), withMetaData)
    return java.invoke(plus.android.getAttribute(info as PlusAndroidInstanceObject, 'metaData'), 'getString', entry)
  }
  catch (error) {
    console.log('获取Android meta-data错误:', (error as Error).message)
  }
}

function askIosBundle(ask: (bundle: unknown, cocoa: Bridge) => unknown): unknown {
  const cocoa = plus.ios as unknown as Bridge
  const bundle = cocoa.invoke('NSBundle', 'mainBundle')
  const value = ask(bundle, cocoa)
  plus.ios.deleteObject(bundle)
  return value
}

const iosName = () => askIosBundle((bundle, cocoa) => cocoa.invoke(bundle, 'bundleIdentifier'))
const fromIos = () => askIosBundle((bundle, cocoa) => cocoa.invoke(cocoa.invoke(bundle, 'infoDictionary'), 'objectForKey:', entry))

/** What the installed package says it is for: "debug", "test", "prod" or another word. */
export function getAppEnvironmentType(): string {
  if (!__PHONE__)
    return 'prod'
  try {
    return String((plus.os.name === 'Android' ? fromAndroid() : fromIos()) || 'debug')
  }
  catch (error) {
    console.error('获取appEnvironment失败:', error)
    return 'prod'
  }
}

/** The name by which the phone knows the installed package. */
export function getAppPackageName(): string {
  if (!__PHONE__)
    return 'unknown'
  try {
    return String((plus.os.name === 'Android' ? androidName() : iosName()) || 'unknown')
  }
  catch (error) {
    console.error('获取包名失败:', error)
    return 'unknown'
  }
}
