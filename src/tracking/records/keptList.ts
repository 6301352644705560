import type { CacheEntry } from './panel'
import { recordsIn } from '@/utils/recordsIn'
import { devTools } from './panel'
import { byteSize } from './shrink'

const most = 500

/** As many entries from the start of a list as take no more than so many bytes. */
function fitting<Entry>(list: Entry[], bytes: number): Entry[] {
  const end = list.findIndex(entry => (bytes -= byteSize(JSON.stringify(entry))) < 0)
  return end < 0 ? list : list.slice(0, end)
}

/**
 * A list for the developer page, the newest entry first, that outlives a restart. It is written now and then; what it
 * has no room for leaves at its end.
 */
export function keptList<Entry extends object>(name: CacheEntry, size: () => number, pause: number) {
  let list: Entry[] = []
  let isRestored = false
  let saving: ReturnType<typeof setTimeout> | undefined

  function restore() {
    if (!isRestored)
      list = [...list, ...recordsIn<Entry>(devTools.get(name))]
    isRestored = true
  }

  function save() {
    clearTimeout(saving)
    saving = undefined
    restore()
    list = fitting(list, size())
    devTools.set(name, list)
  }

  const saveSoon = () => saving ??= setTimeout(save, pause)

  return {
    saveSoon,
    has: (entry: Entry) => list.includes(entry),
    add(entry: Entry) {
      list.unshift(entry)
      if (list.length > most)
        list.pop()
      saveSoon()
    },
    remove(isMeant: (entry: Entry) => boolean) {
      restore()
      const at = list.findIndex(isMeant)
      if (at >= 0)
        list.splice(at, 1)
      save()
    },
    clear() {
      isRestored = true
      list = []
      save()
    },
  }
}
