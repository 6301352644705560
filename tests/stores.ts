import { createPinia, setActivePinia } from 'pinia'
import { createApp } from 'vue'
import { persistence } from '@/store/persistence'

/** New stores over the storage that is there: the client starts again. */
export function restart() {
  const pinia = createPinia().use(persistence)
  createApp({}).use(pinia)
  setActivePinia(pinia)
}
