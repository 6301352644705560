import type { CacheEntry } from '@/tracking/records/panel'
import { computed, ref, watch } from 'vue'
import { useSeconds } from '@/composables/ui/seconds'
import { devTools } from '@/tracking/records/panel'
import { recordsIn } from '@/utils/recordsIn'

/** A recorded list, read again every second, and narrowed to the entries that have the searched word. */
export function useRecords<Entry>(name: CacheEntry) {
  const word = ref('')
  // As a text, which stays equal while nothing happens: then no row is drawn again.
  const stored = ref('')
  const read = () => stored.value = JSON.stringify(devTools.get(name) ?? [])
  watch(useSeconds(), read, { immediate: true })

  const rows = computed(() => recordsIn<Entry>(JSON.parse(stored.value))
    .filter(entry => JSON.stringify(entry).toLowerCase().includes(word.value.trim().toLowerCase())))

  /** The recorders own their lists, and delete when they are told. */
  function remove(event: string, what?: unknown) {
    uni.$emit(event, what)
    read()
  }

  return { word, rows, remove }
}
