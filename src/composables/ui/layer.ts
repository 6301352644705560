import type { Ref } from 'vue'
import { onBackPress } from '@dcloudio/uni-app'
import { computed, onScopeDispose, readonly, ref, watch } from 'vue'
import { ownPage } from './page'

interface Layer { zIndex: number, back: () => void }

/** `$z-layer` of uni.scss: above the bars of a page, below the framework's dialogs and picture viewer. */
const lowest = 300
/** Leaves room for what belongs to a layer without standing in it, like the bar of a product over its picker. */
const step = 2

const stacks = new WeakMap<object, Layer[]>()

/** The open layers of the page, the uppermost last. The framework calls every listener of the back key, so a page gets only one. */
function pageStack(): Layer[] {
  const page = ownPage() ?? {}
  const known = stacks.get(page)
  if (known)
    return known
  const stack: Layer[] = []
  stacks.set(page, stack)
  onBackPress(({ from }) => {
    const top = from === 'backbutton' ? stack.at(-1) : undefined
    top?.back()
    return Boolean(top)
  })
  return stack
}

/**
 * Puts a layer on its page's stack while `isShown`: it lies above all that opened before it, and the phone's back key
 * closes the uppermost in place of the page. `back` says otherwise what the key does.
 */
export function useLayer(isShown: Ref<boolean> = ref(false), back: () => void = () => isShown.value = false) {
  const stack = pageStack()
  const zIndex = ref(lowest)
  let layer: Layer | undefined

  function leave() {
    if (layer)
      stack.splice(stack.indexOf(layer), 1)
    layer = undefined
  }

  watch(isShown, (shown) => {
    leave()
    if (!shown)
      return
    const below = stack.at(-1)
    zIndex.value = below ? below.zIndex + step : lowest
    layer = { zIndex: zIndex.value, back }
    stack.push(layer)
  }, { immediate: true, flush: 'sync' })
  onScopeDispose(leave)

  return { isShown, zIndex: readonly(zIndex) }
}

/** Whether a layer has been opened at all. Most never are, and a page opens sooner without them. */
export function useWasOpened(isShown: Ref<boolean>) {
  let wasOpened = false
  return computed(() => wasOpened ||= isShown.value)
}

/** Lets a component ask whether any layer lies over its page. */
export function useIsCovered(): () => boolean {
  const stack = pageStack()
  return () => stack.length > 0
}
