/** A plugin of the phone's package; nothing when it was built without, and in a browser. */
export function nativePlugin<Plugin extends object>(name: PluginName): Plugin | undefined {
  try {
    return __PHONE__ ? uni.requireNativePlugin(name) : undefined
  }
  catch {}
}
