/*
 * Keeps a quantity that changes by buttons, by typing, by its owner's value or by a new maximum.
 * The shown count may be raw text while the user types; commit makes it a number again and reports
 * it if it differs from the last committed one. Values from the owner go through take, which
 * reports nothing.
 */
import type { CountChange } from '@/domain/cart/quantity'
import { computed, ref, watch } from 'vue'
import { COUNT_CHANGE_TYPE, quantityLimit, typedQuantity } from '@/domain/cart/quantity'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'

export const CART_COUNTER_FORCE_COMMIT_EVENT = 'cartCounterInputForceCommit'

export interface ForcedCommit { reason: string, timestamp: number, hideKeyboard?: boolean }

/** Has every counter take what is being typed into it, as when its list begins to move. */
export const commitCounters = (reason: string) =>
  uni.$emit(CART_COUNTER_FORCE_COMMIT_EVENT, { reason, timestamp: Date.now() } satisfies ForcedCommit)

interface Limits {
  value?: number
  minValue: number
  maxValue?: number | null
  step?: number | null
  maxText?: string
  minText?: string
  readTyped?: (text: string, current: number) => number
}

/** A quantity between its limits. `report` hears of each one that differs from the last. */
export function useCounter(props: Limits, report: (count: number, kind?: CountChange) => void) {
  /** The typed text while the user types. */
  const count = ref<number | string>(1)
  let committed = 1

  // Empty or unreadable text counts as 0, so the buttons work in the middle of typing.
  const amount = computed(() => Number(count.value) || 0)
  // With its own reader, a counter without a maximum has no upper limit.
  const limit = computed(() => props.readTyped ? props.maxValue ?? Infinity : quantityLimit(props.maxValue))
  const step = computed(() => props.step || 1)
  const isMost = computed(() => amount.value >= limit.value)
  const isLeast = computed(() => amount.value <= props.minValue)

  const tellMost = () => tw(props.maxText || $t('order_addcart.cartQuantityMaxLimitTip'))
  const tellLeast = () => tw(props.minText || $t('order_addcart.cartQuantityMinLimitTip'))

  function commit(next: number, kind?: CountChange) {
    // Set before the comparison, so that typed text like 02 is tidied even when nothing is
    // reported.
    count.value = next
    if (next === committed)
      return
    committed = next
    report(next, kind)
  }

  // Moves the committed count along too, so the owner doesn't hear its own value back. A missing
  // value or NaN changes nothing.
  function take(value?: number) {
    if (typeof value === 'number' && !Number.isNaN(value))
      count.value = committed = Math.min(Math.max(value, props.minValue), limit.value)
  }
  watch(() => props.value, take, { immediate: true })

  watch(() => props.maxValue, (max) => {
    if (typeof max !== 'number')
      return
    count.value = Math.min(amount.value, limit.value)
    // Without stock the count is 0 even if the minimum is 1; once there is stock again it rises to
    // the minimum. Both are reported without a kind.
    if (limit.value === 0)
      commit(0)
    else if (limit.value > 0 && amount.value < props.minValue)
      commit(props.minValue)
  })

  function plus() {
    if (isMost.value)
      tellMost()
    else
      commit(Math.min(amount.value + step.value, limit.value), COUNT_CHANGE_TYPE.ADD)
  }

  function minus() {
    // A step larger than the amount is refused: 2 with a step of 3 would give -1.
    if (isLeast.value || amount.value < step.value)
      tellLeast()
    else
      commit(amount.value - step.value, COUNT_CHANGE_TYPE.SUB)
  }

  function commitTyped() {
    // The owner's reader decides alone here, with no notice about the maximum.
    if (props.readTyped)
      return commit(props.readTyped(String(count.value), committed), COUNT_CHANGE_TYPE.INPUT)
    const typed = typedQuantity(count.value, props.minValue, limit.value)
    if (typed.isTooMany)
      tellMost()
    commit(typed.count, COUNT_CHANGE_TYPE.INPUT)
  }

  // Compared as text, since the count may be a string: a typed 2 equals the committed 2.
  return { count, isMost, isLeast, plus, minus, commitTyped, isUnsaved: () => String(count.value) !== String(committed), reset: () => take(props.value) }
}
