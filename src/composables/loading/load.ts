import type { WatchSource } from 'vue'
import type { RequestError } from '@/request/error'
import { getCurrentInstance, onBeforeMount, onScopeDispose, reactive, watch } from 'vue'
import { useIsHere } from '@/composables/ui/isHere'
import { asRequestError, isRequestError, showError } from '@/request/error'
import { onServiceBack, retryAll } from './retry'

export interface Load<Data> {
  /** The newest answer; a screen may change or replace it. */
  data: Data | undefined
  /** Stays "ready" once there is an answer, whatever becomes of later loads. */
  readonly state: 'loading' | 'ready' | 'failed'
  /** Why the newest load failed. */
  readonly error: RequestError | undefined
  /** Asks again; what is there stays until the answer has come. Tells whether it has, and never rejects. */
  reload: () => Promise<boolean>
}

interface Options {
  /** With false nothing is asked before the first `reload`, for a page that loads whenever it is shown. */
  immediate?: boolean
  /** What the question depends on: when it changes, the last answer goes away and the new one is asked for. */
  watch?: WatchSource | WatchSource[]
  /** No toast when a reload fails, for what is refreshed without the user's asking. */
  silent?: boolean
}

/** The data of a screen, with its state and its retry: `const order = useLoad(() => getOrderDetail(id.value))`. */
export function useLoad<Data>(fetch: () => Promise<Data>, { immediate = true, watch: source, silent = false }: Options = {}): Load<Data> {
  let newest: Promise<boolean> | undefined
  const isHere = useIsHere()
  const load = reactive({
    data: undefined as unknown,
    state: 'loading' as Load<Data>['state'],
    error: undefined as RequestError | undefined,
    reload,
  })

  function succeed(data: Data) {
    Object.assign(load, { data, state: 'ready', error: undefined })
    return true
  }

  function fail(error: unknown) {
    const isKnown = Boolean(load.error)
    load.error = asRequestError(error)
    if (load.state !== 'ready')
      load.state = 'failed'
    else if (!silent && !isKnown)
      showError(load.error)
    return false
  }

  function ask(): Promise<boolean> {
    if (!isHere())
      return Promise.resolve(false)
    // Who waits for a load that was overtaken gets the outcome of the newer one.
    const own: Promise<boolean> = new Promise<Data>(resolve => resolve(fetch())).then(
      data => newest === own ? succeed(data) : newest ?? false,
      error => newest === own ? fail(error) : newest ?? false,
    )
    newest = own
    return own
  }

  async function reload() {
    const wasAway = isRequestError(load.error, 'offline')
    load.error = undefined
    if (load.state === 'failed')
      load.state = 'loading'
    const hasCome = await ask()
    if (hasCome && wasAway)
      retryAll()
    return hasCome
  }

  function restart() {
    Object.assign(load, { data: undefined, state: 'loading' })
    reload()
  }

  // By then the screen's script has run to its end, and `onLoad` too.
  function start() {
    if (source)
      watch(Array.isArray(source) ? source : [source], restart)
    if (immediate && !newest)
      reload()
  }

  if (getCurrentInstance())
    onBeforeMount(start)
  else
    start()
  // The failure stays known meanwhile, and isn't told again.
  onServiceBack(() => isRequestError(load.error, 'offline') && ask())
  onScopeDispose(() => newest = undefined)
  return load as Load<Data>
}
