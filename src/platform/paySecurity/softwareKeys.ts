import type { Plugin, PluginResult } from './plugin'
import { promptCancelled } from './plugin'

interface Kept { key?: CryptoKey, credentialId?: string }

const lockoutTime = 30_000
const lockedOut: PluginResult = { code: 500, locked: true, message: '尝试次数过多' }
let lockedUntil = 0

const resultOf = <Result>(request: IDBRequest<Result>) => new Promise<Result>((resolve, reject) => {
  request.onsuccess = () => resolve(request.result)
  request.onerror = () => reject(request.error)
})

async function inStore<Result>(work: (store: IDBObjectStore) => IDBRequest<Result>): Promise<Result> {
  const opening = indexedDB.open('paySecurity')
  opening.onupgradeneeded = () => opening.result.createObjectStore('users')
  const database = await resultOf(opening)
  return resultOf(work(database.transaction('users', 'readwrite').objectStore('users'))).finally(() => database.close())
}

const read = async (uid: string): Promise<Kept> => await inStore(store => store.get(uid)) ?? {}
const write = (uid: string, kept: Kept) => inStore(store => store.put(kept, uid))
const base64 = (bytes: ArrayBuffer) => btoa(String.fromCharCode(...new Uint8Array(bytes)))

/** The failure that the user chose, if any. */
async function prompt(reason: string): Promise<PluginResult | undefined> {
  const choice = await uni.showActionSheet({ title: `${reason}（模拟指纹）`, itemList: ['验证通过', '模拟验证失败', '模拟设备锁定'] }).catch(() => undefined)
  if (!choice)
    return { code: promptCancelled }
  if (choice.tapIndex === 2)
    lockedUntil = Date.now() + lockoutTime
  return [undefined, { code: 500, message: '指纹不匹配' }, lockedOut][choice.tapIndex]
}

/** Plays the plugin in a browser that talks to the stand-in service: real keys that can't be exported, and a menu in place of the finger. */
export const softwareKeys: Plugin = {
  canAuthenticate: (_, answer) => answer(Date.now() < lockedUntil ? lockedOut : { code: 200, isAvailable: true, biometryType: 'FINGERPRINT' }),

  async checkBiometricStatus({ uid }, answer) {
    const { key, credentialId = '' } = await read(uid)
    answer({ code: 200, credentialId, isEnrolled: Boolean(credentialId), keyExists: Boolean(key) })
  },

  async generateKeyPair({ uid }, answer) {
    const { privateKey, publicKey } = await crypto.subtle.generateKey({ name: 'ECDSA', namedCurve: 'P-256' }, false, ['sign'])
    await write(uid, { key: privateKey })
    answer({ code: 200, publicKey: base64(await crypto.subtle.exportKey('spki', publicKey)) })
  },

  async saveCredentialId({ uid, credentialId }, answer) {
    await write(uid, { ...await read(uid), credentialId })
    answer({ code: 200 })
  },

  getCredentialId: async ({ uid }, answer) => answer({ code: 200, credentialId: (await read(uid)).credentialId ?? '' }),

  async signChallenge({ uid, payload, localizedReason }, answer) {
    const { key } = await read(uid)
    if (!key)
      return answer({ code: 404, message: '本机没有支付密钥' })
    const failure = await prompt(localizedReason)
    if (failure)
      return answer(failure)
    answer({ code: 200, signature: base64(await crypto.subtle.sign({ name: 'ECDSA', hash: 'SHA-256' }, key, new TextEncoder().encode(payload))) })
  },

  deleteBiometricKey: ({ uid }, answer) => inStore(store => store.delete(uid)).then(() => answer({ code: 200 })),
  deleteAllKeys: (_, answer) => inStore(store => store.clear()).then(() => answer({ code: 200 })),
}
