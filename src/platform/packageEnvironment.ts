const entry = 'appEnvironment'

/** The phone bridge, as far as it is used here; its published types know no further arguments. */
interface Bridge {
  invoke: (target: unknown, method: string, ...values: unknown[]) => unknown
}

function fromAndroid(): unknown {
  try {
    const withMetaData = 128
    const java = plus.android as unknown as Bridge
    const activity = plus.android.runtimeMainActivity()
    const manager = java.invoke(activity, 'getPackageManager')
    const info = java.invoke(manager, 'getApplicationInfo', java.invoke(activity, 'getPackageName'), withMetaData)
    return java.invoke(plus.android.getAttribute(info as PlusAndroidInstanceObject, 'metaData'), 'getString', entry)
  }
  catch (error) {
    console.log('获取Android meta-data错误:', (error as Error).message)
  }
}

function fromIos(): unknown {
  const cocoa = plus.ios as unknown as Bridge
  const bundle = cocoa.invoke('NSBundle', 'mainBundle')
  const value = cocoa.invoke(cocoa.invoke(bundle, 'infoDictionary'), 'objectForKey:', entry)
  plus.ios.deleteObject(bundle)
  return value
}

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
