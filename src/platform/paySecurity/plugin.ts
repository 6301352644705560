/** Every answer of the plugin. 200 is success; from signing, 1001 means that the user cancelled the prompt. */
export interface PluginResult {
  code: number
  message?: string
  isAvailable?: boolean
  /** "FACE_ID", "NONE", or a name of the fingerprint reader. */
  biometryType?: string
  biometryName?: string
  locked?: boolean
  isEnrolled?: boolean
  keyExists?: boolean
  credentialId?: string
  publicKey?: string
  rawPublicKey?: string
  signature?: string
}

/** What each operation takes. The plugin keeps one P-256 key pair and one credential id for each `uid`. */
export interface Operations {
  canAuthenticate: Record<string, never>
  checkBiometricStatus: { uid: string }
  /** Replaces the user's key. */
  generateKeyPair: { uid: string }
  saveCredentialId: { uid: string, credentialId: string }
  getCredentialId: { uid: string }
  /** Signs only after the system's prompt, which shows the reason, has recognised the user. */
  signChallenge: { uid: string, payload: string, localizedReason: string }
  deleteBiometricKey: { uid: string }
  deleteAllKeys: Record<string, never>
}

export type Plugin = { [Name in keyof Operations]: (options: Operations[Name], answer: (result?: PluginResult) => void) => unknown }

export const promptCancelled = 1001
