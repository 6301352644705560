import type { Scroller } from '../shared/scrolling'
import type { CartContent, ChangedCartLine } from '@/api/cart'
import type { CartLine } from '@/domain/cart/cart'
import type { CartFilter, CartShops } from '@/domain/cart/shops'
import { computed, ref, shallowReactive, shallowRef } from 'vue'
import { cartDel, getCartListV2, refreshCartItem, resetCartV2 } from '@/api/cart'
import { withRecheck } from '@/composables/loading/recheck'
import { onServiceBack } from '@/composables/loading/retry'
import { isFalseLike } from '@/domain/cart/lineRules'
import { filterLines, keyOf, linesOf, mapLines, mergeShops, quantitySignature, viewOf } from '@/domain/cart/shops'
import { isSameSite } from '@/domain/sites/siteList'
import { $t } from '@/locale'
import { isRequestError, showError } from '@/request/error'
import { useApp } from '@/store/app'
import { useCartSelection } from '@/store/cartSelection'
import { useScrollTracking } from '../shared/scrolling'
import { useQuantities } from './quantities'

const nothing: CartShops = { valid: [], expired: [] }

/** The user's own picks as this cart has them, and all ways to change them; `onChange` is called when they may be others at the service. */
export function useOwnCart(onChange: () => void) {
  const app = useApp()
  const { diy: { toBuy, toDelete }, photoChoices } = useCartSelection()

  /** As `<app-load>` reads it. */
  const content = shallowReactive({ data: undefined as CartShops | undefined, state: 'loading' as 'loading' | 'ready' | 'failed', error: undefined as unknown, reload: load })
  /** `sites` are those that have lines; `loads` counts the answers. */
  const info = shallowReactive({ exchangeRate: 0, sites: [] as string[], hasFreshCart: false, loads: 0 })
  /** Empty for all sites. */
  const site = ref('')
  const filter = ref<CartFilter>(null)

  const shops = computed(() => content.data ?? nothing)
  const validLines = computed(() => linesOf(shops.value.valid))
  const lines = computed(() => [...validLines.value, ...linesOf(shops.value.expired)])

  /** Rises with whatever makes an answer that is under way out of date. */
  let version = 0
  let running: Promise<boolean> | undefined

  function show(next: CartShops) {
    Object.assign(content, { data: next, state: 'ready' })
    const isCovered = ({ originSite }: CartLine) => !site.value || isSameSite(originSite, site.value)
    toBuy.sync(validLines.value.filter(({ status, attrStatus }) => !isFalseLike(status) && !isFalseLike(attrStatus)), isCovered)
    toDelete.sync(lines.value, isCovered)
  }

  function take({ addedGoodsList, expiredProductList, exchangeRate, addedGoodsSiteList, hasFreshCart }: CartContent) {
    show({ valid: mergeShops(addedGoodsList, lines.value, photoChoices), expired: mergeShops(expiredProductList, lines.value, photoChoices) })
    Object.assign(info, { exchangeRate, hasFreshCart, loads: info.loads + 1 }, !site.value && { sites: addedGoodsSiteList ?? [] })
  }

  function fail(error: unknown) {
    const isKnown = Boolean(content.error)
    Object.assign(content, { error, state: content.data ? 'ready' : 'failed' })
    if (content.data && !isKnown)
      showError(error, $t('loading.loadFail'))
  }

  async function ask(): Promise<boolean> {
    if (!app.isLogin) {
      Object.assign(content, { data: nothing, state: 'ready' })
      return true
    }
    const asked = version
    try {
      const answer = await getCartListV2({ page: 1, limit: 300, originSite: site.value })
      if (asked !== version)
        return await ask()
      if (answer)
        take(answer)
      else
        Object.assign(content, { data: shops.value, state: 'ready' })
      content.error = undefined
    }
    catch (error) {
      if (asked !== version)
        return ask()
      fail(error)
      return false
    }
    if (!site.value || lines.value.length > 0)
      return true
    reset()
    return ask()
  }

  const run = () => running ??= ask().finally(() => running = undefined)

  /** Tells whether it went well. Who asks while a load runs gets that one. */
  function load(): Promise<boolean> {
    content.error = undefined
    if (content.state === 'failed')
      content.state = 'loading'
    return run()
  }

  // The failure stays known meanwhile, and isn't told again.
  onServiceBack(() => isRequestError(content.error, 'offline') && run())

  /** Loads what the service has changed just now. */
  function loadAgain() {
    version++
    return load()
  }

  /** Loads what this cart has changed there, or may have. */
  function loadChanged() {
    onChange()
    return loadAgain()
  }

  function reset(toSite = '') {
    version++
    site.value = toSite
    Object.assign(content, { data: undefined, state: 'loading', error: undefined })
  }

  function edit(change: (shops: CartShops['valid']) => CartShops['valid']) {
    version++
    onChange()
    if (content.data)
      show({ valid: change(content.data.valid), expired: change(content.data.expired) })
  }

  /** Ticked lines of other sites are in no answer that is asked for one site, so they would stay when they are bought or gone. */
  function showTicked() {
    if (site.value && !toBuy.lines.every(({ originSite }) => isSameSite(originSite, site.value)))
      reset()
  }

  /** Takes over what the service has accepted for a line, also when the site filter hides it by now. */
  function change(line: CartLine, fields: Partial<CartLine>) {
    toBuy.update(line, fields)
    edit(held => mapLines(held, other => keyOf(other) === keyOf(line) ? { ...other, ...fields } : other))
  }

  const listed = (line: CartLine) => lines.value.find(other => keyOf(other) === keyOf(line))

  const quantities = useQuantities((line, fields) => {
    change(line, fields)
    // Fewer may be in stock, which only the list tells.
    if (line.stockInsufficient)
      loadAgain()
  }, async line => await loadChanged() ? listed(line) : undefined)

  /** Puts another specification in a line's place. Until the list tells what the line is now, it can't be ordered. */
  async function replace(line: CartLine, changed: ChangedCartLine) {
    await quantities.settled()
    try {
      await resetCartV2(changed)
    }
    finally {
      if (!await loadChanged()) {
        toBuy.remove([line])
        reset(site.value)
        load()
      }
    }
  }

  async function remove(gone: CartLine[]) {
    // Ticked lines that the site filter hides stay ticked, and so don't count as gone.
    const areGone = async () => await loadChanged() && !gone.some(line => listed(line) || toDelete.has(line))
    await withRecheck(() => cartDel(gone.map(({ id }) => id)), areGone, loadChanged)
    const keys = new Set(gone.map(keyOf))
    toBuy.remove(gone)
    toDelete.remove(gone)
    edit(held => filterLines(held, line => !keys.has(keyOf(line))))
    if (lines.value.length === 0)
      await load()
  }

  const refreshLine = ({ id, cartId, originSite, externalProductId }: CartLine) => refreshCartItem({ cartId: cartId ?? id, originSite, externalProductId })

  /** Loads, and tells whether a measure of the lines is another one now. */
  async function differsAfter(loading: () => Promise<unknown>, measure: (lines: CartLine[]) => unknown) {
    const before = measure(lines.value)
    await loading()
    return before !== measure(lines.value)
  }

  return {
    content,
    info,
    site,
    filter,
    lines,
    validLines,
    view: computed(() => viewOf(shops.value, filter.value)),
    scroller: shallowRef<Scroller>(),
    tracking: useScrollTracking(),
    quantities,
    load,
    loadAgain,
    reset,
    showTicked,
    change,
    replace,
    remove,
    refreshLine,
    compare: () => differsAfter(loadAgain, quantitySignature),
    refreshAfterVisit: (line: CartLine) => differsAfter(() => refreshLine(line).catch(() => {}).then(loadAgain), ({ length }) => length),
  }
}

export type OwnCart = ReturnType<typeof useOwnCart>
