import { topPage } from '@/platform/topPage'
import { keptList } from './keptList'
import { devTools } from './panel'
import { shrink } from './shrink'

interface BusEvent { event: string, data: string, time: number, page: string }

const listSize = 64 * 1024
const rowSize = 2 * 1024
const pause = 3000

const events = keptList<BusEvent>('uniBus', () => listSize, pause)

/** Calls that other contexts make by the bus. They are recorded where they go over the network, without what may be a login. */
const calls = ['sendRequest', 'requestSuccess', 'requestError']

function record(event: string, values: unknown[]) {
  events.add({ event, data: calls.includes(event) ? '' : shrink(values, rowSize), time: Date.now(), page: topPage() })
  const counts = devTools.get('busCount') as Record<string, number> | undefined
  devTools.set('busCount', { ...counts, [event]: (counts?.[event] ?? 0) + 1 })
}

/** Records what pages tell each other by events. Only phones let it: builds for browsers call the framework's `$emit` directly. */
export const busProxy = {
  install() {
    const bus = uni as { $emit: (event: string, ...values: unknown[]) => void }
    const { $emit } = bus
    bus.$emit = (event, ...values) => {
      try {
        if (!event.startsWith('devTools_'))
          record(event, values)
      }
      catch (error) {
        console.error('监听uni.$emit出错', error)
      }
      $emit(event, ...values)
    }
    uni.$on('devTools_delBusAll', events.clear)
  },
}
