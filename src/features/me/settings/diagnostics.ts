/*
 * Gathers recorded logs, store state, launch options and local storage into one JSON text and
 * uploads it with a few device fields. `logReport` starts the upload, `recordText` turns the data
 * into text, and `getLogData` and `getStorageCopy` collect it. Login data is taken out at several
 * points along the way, so a new source needs its own look at what it carries.
 */
import type { NetworkRecord } from '@/tracking/records/requests'
import { getActivePinia } from 'pinia'
import { uploadData } from '@/api/reports'
import { getAppPlatform, getStore } from '@/config/configs'
import { getStorageSync } from '@/config/storage'
import { getSysInfo } from '@/platform/systemInfo'
import { useApp } from '@/store/app'
import { devTools } from '@/tracking/records/panel'
import { keptBack, withoutLogin } from '@/tracking/records/secrets'
import { mask } from '@/utils/mask'
import { recordsIn } from '@/utils/recordsIn'

function getStorageCopy() {
  // Keys that match `keptBack` are left out, and so are those that begin with `devTools_`.
  const keys = uni.getStorageInfoSync().keys.filter(key => !keptBack.test(key) && !key.startsWith('devTools_'))
  return Object.fromEntries(keys.map(key => [key, uni.getStorageSync(key)]))
}

function getLogData() {
  // The token is split off here, and `app` is written last in `store`, so that this copy wins over
  // an entry of the same key in the Pinia state.
  const { token, ...app } = useApp().$state
  // The launch query can hold a token too. The default `{}` lets the destructuring work when there
  // is no query.
  const { query: { token: _, ...query } = {}, ...launch } = uni.getLaunchOptionsSync()
  return {
    exportOptions: { version: devTools.options.version, config: devTools.options, exportTime: Date.now(), platform: 'app' },
    error: devTools.get('errorReport') ?? [],
    console: devTools.get('console') ?? [],
    network: recordsIn<NetworkRecord>(devTools.get('request')).map(withoutLogin),
    pageCount: devTools.get('pageCount') ?? {},
    dayOnline: devTools.get('dayOnline') ?? {},
    store: { ...getActivePinia()?.state.value, app },
    logs: devTools.get('logReport') ?? [],
    info: { 系统信息: getSysInfo(), 启动参数: { ...launch, query } },
    bus: devTools.get('uniBus') ?? [],
    busCount: devTools.get('busCount') ?? {},
    storage: getStorageCopy(),
    sessionStorage: {},
    cookie: {},
  }
}

/**
 * Collecting happens inside the `try` as well, so a failure there, or a value that JSON cannot
 * hold such as a circular one, still yields a short report with the error's message.
 */
function recordText(): string {
  try {
    return JSON.stringify(mask(getLogData(), Infinity))
  }
  catch (error) {
    return JSON.stringify(mask({ info: getSysInfo(), errMsg: (error instanceof Error && error.message) || '导出失败！未知原因', t: Date.now() }))
  }
}

/** Sends what the client knows and has recorded to the support staff, without any secret. */
export function logReport() {
  const system = getSysInfo()
  const appPlatform = getAppPlatform()
  return uploadData({
    jsonData: recordText(),
    appPlatform,
    adProType: getStore(),
    appVersion: getStorageSync('Zorvik_appVersion'),
    systemInfo: JSON.stringify(system),
    deviceModel: [system.system, system.model, system.language, system.platform].join('|'),
    platform: appPlatform,
  })
}
