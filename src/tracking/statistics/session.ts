import { getStorageSync, safeSetStorageSync } from '@/config/storage'

const longestPause = 30 * 60_000
const heartbeat = 10_000

let key = 'none'

function beat() {
  safeSetStorageSync('global_stat_session_key', key)
  safeSetStorageSync('global_stat_session_time', Date.now())
}

/** A visit, which every record tells. Who comes back within half an hour goes on with it. */
export const statSession = {
  init() {
    const last = Number(getStorageSync('global_stat_session_time'))
    const goesOn = last && Date.now() - last <= longestPause
    key = goesOn ? getStorageSync('global_stat_session_key') || 'none' : Math.random().toString(36).slice(2, 6)
    beat()
    setInterval(beat, heartbeat)
  },
  getSessionKey: () => key,
}
