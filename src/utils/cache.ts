import { parseJson } from './json'

/** A missing key reads as the empty text; a write that fails throws. */
export interface KeyValueStorage {
  get: (key: string) => unknown
  set: (key: string, value: unknown) => void
  remove: (key: string) => void
}

/** When the entry of a key ends, in seconds since the epoch; 0 is never. */
interface Lifetime { key: string, expire: number }

interface Item { name: string, value: unknown, expires?: number, startTime?: number }

const indexKey = '_expire_2019_12_17_18_44'

const asStored = (value: unknown) => typeof value === 'object' ? JSON.stringify(value) : value ?? ''

/**
 * Values that may have an end, over a plain storage. Records and lists lie there as JSON text.
 * Nothing is kept in memory, so several instances over one storage see the same entries.
 */
export class Cache<Values extends object = Record<string, unknown>> {
  constructor(private readonly storage: KeyValueStorage, private readonly defaultLifetime = 0) {}

  /** Now, in whole seconds. */
  time() {
    return Math.round(Date.now() / 1000)
  }

  /** Keeps a value for a lifetime in seconds, for good when that is 0. Tells whether it was written. */
  set<Key extends keyof Values & string>(key: Key, value: Values[Key] | object | null, lifetime?: number): boolean {
    const stored = asStored(value)
    try {
      this.setLifetime(key, lifetime)
      this.storage.set(key, stored)
      return true
    }
    catch {
      return false
    }
  }

  /**
   * The stored value just as it lies there, or parsed from its JSON text when the default is a boolean.
   * What is missing, over, or empty (0, false, '') is replaced by the default, in storage too.
   */
  get(key: keyof Values & string, fallback: boolean, lifetime?: number): unknown
  get<Key extends keyof Values & string, Default = undefined>(key: Key, fallback?: Default | (() => Default), lifetime?: number): Values[Key] | Default | null
  get(key: keyof Values & string, fallback?: unknown, lifetime?: number): unknown {
    try {
      const stored = this.has(key) && this.storage.get(key)
      if (stored)
        return typeof fallback === 'boolean' && typeof stored === 'string' ? JSON.parse(stored) : stored
      const value = typeof fallback === 'function' ? fallback() : fallback
      this.set(key, value, lifetime)
      return value
    }
    catch {
      return null
    }
  }

  /** Whether a key holds an entry that is not over; one that is over is removed. */
  has(key: keyof Values & string): boolean {
    try {
      const expire = this.lifetimes().find(entry => entry.key === key)?.expire
      if (!expire)
        return Boolean(this.storage.get(key))
      if (expire < this.time()) {
        this.clear(key)
        return false
      }
      return true
    }
    catch {
      return false
    }
  }

  /** Removes an entry. Tells whether that went well. */
  clear(key: keyof Values & string): boolean {
    try {
      const lifetimes = this.lifetimes()
      if (lifetimes.some(entry => entry.key === key))
        this.storage.set(indexKey, lifetimes.filter(entry => entry.key !== key))
      this.storage.remove(key)
      return true
    }
    catch {
      return false
    }
  }

  /** Keeps a value that carries its own lifetime in milliseconds, if it has one. A failed write throws. */
  setItem({ name, value = '', expires, startTime = Date.now() }: Item & { name: keyof Values & string }) {
    this.storage.set(name, expires ? JSON.stringify({ name, value, expires, startTime }) : asStored(value))
  }

  /** What `setItem` kept, parsed; false when its time is over, the empty text when there is none. */
  getItem(name: keyof Values & string): unknown {
    const stored = parseJson(this.storage.get(name))
    const item = stored as Item | null
    if (!item?.startTime)
      return stored
    if (Date.now() - item.startTime <= Number(item.expires))
      return item.value
    this.storage.remove(name)
    return false
  }

  private lifetimes(): Lifetime[] {
    const index = this.storage.get(indexKey)
    return Array.isArray(index) ? index.filter(entry => entry?.key) : []
  }

  private setLifetime(key: string, lifetime = this.defaultLifetime) {
    if (typeof lifetime !== 'number')
      return
    const expire = lifetime === 0 ? 0 : this.time() + lifetime
    const lifetimes = this.lifetimes()
    const entry = lifetimes.find(entry => entry.key === key)
    if (entry)
      entry.expire = expire
    else
      lifetimes.push({ key, expire })
    this.storage.set(indexKey, lifetimes)
  }
}
