/*
 * Keeps the total of the ticked lines up to date, combining what `cartTotals` works out from the
 * lines with fees that the service estimates. The lines are boiled down to a string, `question`,
 * and the watcher answers it from the last result or starts a delayed request. An answer counts
 * only while its question is still the current one.
 */
import type { CartLine } from '@/domain/cart/cart'
import type { Estimate } from '@/domain/cart/totals'
import { computed, shallowRef, watch } from 'vue'
import { cartDetail } from '@/api/cart'
import { useRetry } from '@/composables/loading/retry'
import { isOfOneSite } from '@/domain/cart/lineRules'
import { cartTotals, noEstimate } from '@/domain/cart/totals'
import { isRequestError } from '@/request/error'
import { useApp } from '@/store/app'
import { useCartSelection } from '@/store/cartSelection'
import { useCartPage } from '../../page'

const quietTime = 300

async function estimateFor(lines: CartLine[]): Promise<Estimate> {
  const productList = lines.map(line => ({ itemId: line.externalProductId, itemUrl: line.externalProductUrl, itemPrice: line.price, itemNum: line.cartNum }))
  // The first line's site stands for all, so this needs at least one line and lines of a single
  // site.
  const { postage, commissionFee, detailList } = await cartDetail({ originSite: lines[0].originSite, productList })
  return { jpyFreight: Number(postage) || 0, commissionFee: Number(commissionFee) || 0, detailList: detailList ?? [] }
}

/** What the ticked lines cost. The service adds its fees for goods of one site, once the user has stopped ticking. */
export function useTotals() {
  const app = useApp()
  const { toBuy } = useCartSelection().diy
  const { isInFront } = useCartPage()

  const estimate = shallowRef(noEstimate)
  let cached: { question: string, answer: Estimate } | undefined

  // Holds just what the fees depend on. Two lines might give `7:a1:500:2|9:b4:300:1`, so a new
  // quantity or price asks again, while other changes to a line don't.
  const question = computed(() => isOfOneSite(toBuy.lines) ? toBuy.lines.map(line => [line.id, line.externalProductId, line.price, line.cartNum].join(':')).join('|') : '')

  const loadEstimate = useRetry(async () => {
    const asked = question.value
    // Checked again here, since the ticks or the page may have changed before this runs or is
    // retried.
    if (!asked || asked === cached?.question || !isInFront.value)
      return
    const answer = await estimateFor(toBuy.lines).catch((error) => {
      if (asked === question.value)
        estimate.value = noEstimate
      // A refusal is final and ends with no estimate; other errors go on to `useRetry`.
      if (!isRequestError(error, 'refused'))
        throw error
    })
    if (!answer || asked !== question.value)
      return
    estimate.value = answer
    cached = { question: asked, answer }
  })

  // Each change cancels the waiting timer: ticks at 0, 100 and 200 ms lead to one request at 500
  // ms. Until its answer comes, the former estimate stays in use. Watching `isInFront` too picks
  // up a question that was left open while the page was hidden.
  watch([question, isInFront], ([question, isInFront], _, onCleanup) => {
    if (!question || question === cached?.question) {
      estimate.value = question ? cached!.answer : noEstimate
    }
    else if (isInFront) {
      const timer = setTimeout(loadEstimate, quietTime)
      onCleanup(() => clearTimeout(timer))
    }
  }, { immediate: true })

  return computed(() => cartTotals(toBuy.lines, estimate.value, app.IS_MAINLAND_USER))
}
