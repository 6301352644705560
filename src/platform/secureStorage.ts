import { nativePlugin } from './plugin'

/** Keeps texts under a key of the phone's keychain or keystore. */
interface Plugin {
  getItem: (options: { key: string }, answer: (value: string | null) => void) => void
  setItem: (options: { key: string, value: string }, answer: (isStored: boolean) => void) => void
}

const plugin = () => nativePlugin<Plugin>('Zorvik-SecureStorage')

/** For what must never lie in the clear. Browsers and packages without the plugin keep nothing. */
export const secureStorage = {
  get: (key: string) => new Promise<string | null>((resolve) => {
    const storage = plugin()
    return storage ? storage.getItem({ key }, resolve) : resolve(null)
  }),
  set: (key: string, value: string) => new Promise<boolean>((resolve) => {
    const storage = plugin()
    return storage ? storage.setItem({ key, value }, resolve) : resolve(false)
  }),
}
