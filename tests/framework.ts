import { beforeEach } from 'vitest'

/** Unit tests run without the framework: of it they get a storage, which is empty when a test begins. */
const stored = new Map<string, string>()

Object.assign(globalThis, {
  getCurrentPages: () => [],
  uni: {
    getStorageSync: (key: string) => stored.has(key) ? JSON.parse(stored.get(key)!) : '',
    setStorageSync: (key: string, value: unknown) => stored.set(key, JSON.stringify(value)),
    removeStorageSync: (key: string) => stored.delete(key),
    addInterceptor: () => {},
    $emit: () => {},
  },
})

beforeEach(() => stored.clear())
