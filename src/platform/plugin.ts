/** A plugin that was built into the phone's package, by its name; nothing when it wasn't, and in a browser. */
export function nativePlugin<Plugin extends object>(name: string): Plugin | undefined {
  try {
    return __PHONE__ ? uni.requireNativePlugin(name) : undefined
  }
  catch {}
}
