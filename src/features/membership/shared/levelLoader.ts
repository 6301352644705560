import type { LevelInfo, VipLevel } from '@/domain/membership/membership'
import { shallowRef } from 'vue'

export type ShownLevel = VipLevel & LevelInfo

/** Loads one level at a time. Who asks meanwhile joins the load, which goes on until it has the level asked for last. */
export function createLevelLoader(ask: (level: VipLevel) => Promise<LevelInfo>) {
  const level = shallowRef<ShownLevel>()
  let wanted: VipLevel | undefined
  let running: Promise<void> | undefined

  async function run() {
    try {
      while (wanted) {
        const asked = wanted
        wanted = undefined
        const info = await ask(asked)
        level.value = { ...asked, ...info, grade: asked.grade, giftList: info.giftList ?? [] }
      }
    }
    finally {
      running = undefined
    }
  }

  function load(next: VipLevel): Promise<void> {
    wanted = next
    return running ??= run()
  }

  return { level, load }
}
