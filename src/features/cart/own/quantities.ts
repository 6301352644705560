import type { CartLine } from '@/domain/cart/cart'
import type { CountChange } from '@/domain/cart/quantity'
import type { TextKey } from '@/locale'
import { shallowReactive } from 'vue'
import { changeCartNum } from '@/api/cart'
import { withRecheck } from '@/composables/loading/recheck'
import { keyOf } from '@/domain/cart/shops'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { isRequestError, showError } from '@/request/error'
import { cartFunnel } from '@/tracking/funnels'
import { getCountChangeParams } from '@/tracking/funnels/cart/params'

interface Wish { count: number, kind?: CountChange, refusalText?: TextKey }

/**
 * Sends a line's quantities one after the other, so that the service ends with the last; those in between are skipped.
 * `read` gives a line as the service has it, if that can be had.
 */
export function useQuantities(change: (line: CartLine, fields: Partial<CartLine>) => void, read: (line: CartLine) => Promise<CartLine | undefined>) {
  const wishes = shallowReactive(new Map<string, Wish>())
  const sending = new Map<string, Promise<boolean>>()

  async function send(line: CartLine, before: number): Promise<boolean> {
    const wish = wishes.get(keyOf(line))!
    try {
      await withRecheck(() => changeCartNum(line.id, wish.count), async () => (await read(line))?.cartNum === wish.count)
    }
    catch (error) {
      if (isRequestError(error, 'refused'))
        tw($t(wish.refusalText ?? 'order_addcart.showTitle'))
      else
        showError(error)
      return wishes.get(keyOf(line)) !== wish && send(line, before)
    }
    cartFunnel.track('cartItemCountChange', getCountChangeParams(line, before, wish.count, wish.kind))
    change(line, { cartNum: wish.count })
    return wishes.get(keyOf(line)) === wish || send(line, wish.count)
  }

  return {
    /** What the user asked for while that is under way, else what the line has. */
    shownFor: (line: CartLine) => wishes.get(keyOf(line))?.count ?? line.cartNum,
    ask(line: CartLine, wish: Wish) {
      const key = keyOf(line)
      wishes.set(key, wish)
      if (sending.has(key))
        return
      sending.set(key, send(line, line.cartNum).finally(() => {
        sending.delete(key)
        wishes.delete(key)
      }))
    },
    /** Waits for all that is under way, and tells whether the service took it. */
    settled: async () => (await Promise.all(sending.values())).every(Boolean),
  }
}
