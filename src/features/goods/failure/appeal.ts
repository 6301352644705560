/*
 * Follows one product's appeal and files new ones. A look-up writes `state`, and while that says
 * `aiPendingSelf` it sets a timer for the next look-up. Filing posts the appeal and then starts
 * the same look-up, so `state` moves only by what the service answers, and stays put for a guest.
 * A login or logout starts a look-up too.
 */
import type { ReviewState } from './review'
import { onScopeDispose, ref, watch } from 'vue'
import { sensitiveWordAppeal } from '@/api/products'
import { getProductSensitiveAppeal } from '@/api/reports'
import { withRecheck } from '@/composables/loading/recheck'
import { useIsHere } from '@/composables/ui/isHere'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { showError } from '@/request/error'
import { useApp } from '@/store/app'
import { externalProductId, reviewState } from './review'

const pollPause = 10_000

/** The appeal for a blocked product: followed while the AI reviews the user's own, for as long as its caller lives. */
export function useAppeal(id: string, site: string) {
  const app = useApp()
  const product = { externalProductId: externalProductId(id, site), originSite: site }
  const state = ref<ReviewState>('unSubmitted')
  const isFiling = ref(false)
  const isHere = useIsHere()

  let timer: ReturnType<typeof setTimeout> | undefined
  let newest = 0

  async function ask() {
    clearTimeout(timer)
    // A later call takes the turn, so an answer to an earlier one is dropped below and can't start
    // a second chain of timers.
    const turn = ++newest
    // Guests may appeal, but the service tells only users how it stands.
    if (!isHere() || !app.isLogin)
      return
    const answer = await getProductSensitiveAppeal(product).catch(failure => console.warn('获取审核状态失败', failure))
    if (!isHere() || turn !== newest)
      return
    if (answer)
      state.value = reviewState(answer)
    // After a failed look-up `state` is what it was, so a review that was under way is still asked
    // about again.
    if (state.value === 'aiPendingSelf')
      timer = setTimeout(ask, pollPause)
  }

  async function file() {
    if (isFiling.value)
      return
    isFiling.value = true
    // After the AI a person decides.
    const next = state.value === 'aiRejected' ? 'manualPending' : 'aiPendingSelf'
    // Whether the service already shows the state this filing leads to; for guests false, without
    // a call.
    const findFiled = async () => app.isLogin && reviewState(await getProductSensitiveAppeal(product)) === next
    try {
      await withRecheck(() => sensitiveWordAppeal({ ...product, originSite: site.toUpperCase() }), findFiled, ask)
      tw($t('goods_return.applySuccess'))
      ask()
    }
    catch (error) {
      showError(error)
    }
    finally {
      isFiling.value = false
    }
  }

  watch(() => app.isLogin, ask, { immediate: true })
  onScopeDispose(() => clearTimeout(timer))

  return { state, isFiling, file }
}
