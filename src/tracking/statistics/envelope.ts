/*
 * Builds the part of an upload that says which project and device it comes from. What holds for a
 * whole run is gathered once, at the first call, and kept in memory. The channel, the release
 * notes and the clock are read again at each call, so a changed channel shows in the next upload.
 */
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { getAppPackageName } from '@/platform/packageEnvironment'
import { getSysInfo } from '@/platform/systemInfo'
import { getProjectKey } from '../projectKey'

/**
 * Cuts the leading "0." off: 0.5 is "0.i" in base 36 and gives "i".
 */
const randomDigits = () => Math.random().toString(36).slice(2)

function getDeviceKey(): string {
  const stored = getStorageSync('global_stat_device_key')
  if (stored)
    return stored
  // If this key can't be stored, it still serves the whole run through `known`, and the next start
  // makes another.
  const key = randomDigits() + Date.now().toString(36)
  safeSetStorageSync('global_stat_device_key', key)
  return key
}

/** What doesn't change while the client runs. */
function describe() {
  const info = getSysInfo()
  return {
    project: {
      k: getProjectKey(),
      p: getAppPackageName(),
      v: info.appVersion || 'unknown',
      vc: String(info.appVersionCode || 'unknown'),
    },
    system: {
      k: getDeviceKey(),
      b: info.deviceBrand || 'unknown',
      m: info.deviceModel || 'unknown',
      n: info.osName || 'unknown',
      v: info.osVersion || 'unknown',
      h: info.screenHeight || 0,
      w: info.screenWidth || 0,
      r: info.devicePixelRatio || 0,
      j: '{}',
      ua: 'unknown',
      z: new Date().getTimezoneOffset(),
      l: info.appLanguage || 'unknown',
    },
  }
}

let known: ReturnType<typeof describe> | undefined

/** What goes with every upload: by what, for which project and from what device. */
export function buildReportEnvelope() {
  known ??= describe()
  return {
    sdk: { v: 10001, p: 'brisoma-stat' },
    project: {
      ...known.project,
      c: getStorageSync('global_stat_report_channel') || 'unknown',
      r: getStorageSync('global_stat_release_notes'),
    },
    system: { ...known.system, t: Date.now() },
  }
}
