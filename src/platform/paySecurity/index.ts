import type { Operations, Plugin, PluginResult } from './plugin'
import { getRuntimeRequestDomain } from '@/config/configs'
import { sandboxHost } from '@/config/hosts'
import { nativePlugin } from '../plugin'
import { softwareKeys } from './softwareKeys'

function findPlugin(): Plugin | undefined {
  if (__PHONE__)
    return nativePlugin<Plugin>('Zorvik-PaySecurity')
  return __SANDBOX__ && getRuntimeRequestDomain() === sandboxHost && isSecureContext ? softwareKeys : undefined
}

async function ask<Name extends keyof Operations>(name: Name, options: Operations[Name]): Promise<PluginResult> {
  const plugin = findPlugin()
  if (!plugin)
    return { code: 500, message: 'Native plugin not found' }
  const missing = Object.entries(options).filter(([, value]) => !value).map(([key]) => key)
  if (missing.length > 0)
    return { code: 400, message: `${missing.join(' and ')} is required` }
  const result = await new Promise<PluginResult | undefined>((resolve, reject) => {
    Promise.resolve(plugin[name](options, resolve)).catch(reject)
  })
  return result ?? { code: 500, message: 'Empty response from native' }
}

/** Asks the phone's secure hardware. Never rejects: whatever goes wrong is a result with another code than 200. */
export async function askSecureHardware<Name extends keyof Operations>(name: Name, options: Operations[Name]): Promise<PluginResult> {
  const result = await ask(name, options).catch((error: Error): PluginResult => ({ code: 500, message: error?.message ?? String(error) }))
  // Nothing more of a result: it may hold a signature or a credential, and the console is uploaded.
  if (result.code !== 200)
    console.warn('[PaySecurity]', name, result.code, result.message)
  return result
}
