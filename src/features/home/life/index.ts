import type * as Later from './later'
import { onLoad, onReady, onShow } from '@dcloudio/uni-app'
import { nextTick, ref, watch } from 'vue'
import { loadWithRetry, useRetry } from '@/composables/loading/retry'
import { resumePendingJump } from '@/composables/navigation/goLink'
import { dropFromHistory } from '@/platform/history'
import { markHomeReadyAndMaybeCloseSplash } from '@/platform/launchScreen'
import { useApp } from '@/store/app'
import { useHome } from '@/store/home'
import { useSearch } from '@/store/search'
import { reportHome } from '@/tracking/funnels'
import { sleep } from '@/utils/sleep'

/** So long the rest of the page leaves the way to the first banner. */
const bannerWait = 500
/** Until the screen shows what is there. */
const drawingTime = 20

async function loadSections() {
  if (!await useHome().fetchHomeConfig())
    throw new Error('The home configuration is missing')
}

/** What the home page does as it opens and comes to the front, apart from drawing. */
export function useHomeLife() {
  const app = useApp()
  let tellBanner!: () => void
  const banner = new Promise<void>(done => tellBanner = done)
  const isReady = new Promise<void>(done => onReady(() => done()))
  const firstPicture = isReady.then(async () => {
    await Promise.race([banner, sleep(useHome().newHomeBanner.length > 0 ? bannerWait : 0)])
    markHomeReadyAndMaybeCloseSplash()
    await sleep(drawingTime)
  })
  const later = (step: (steps: typeof Later) => unknown) => firstPicture.then(() => import('./later')).then(step).catch(console.error)

  const hasFirstPicture = ref(false)
  firstPicture.then(() => hasFirstPicture.value = true)
  let tellLoaded!: (value: unknown) => void
  const loaded = new Promise(done => tellLoaded = done)

  /** Level, balance and rights change while the user is elsewhere. */
  const checkUser = useRetry(async () => app.isLogin && app.checkGrade())

  loadWithRetry(loadSections)

  onLoad((query = {}) => {
    // It logs in whoever opens the address again.
    if (query.qvnToken)
      dropFromHistory('qvnToken')
    app.setIndexScrollTop(0)
    useSearch().SET_BACK_SEARCH_TRIGGER(true)
    useSearch().SET_VALUE('')
    later(steps => steps.open(query)).then(tellLoaded)
  })

  onShow(() => {
    reportHome()
    app.setPopUpsConfig({ ...app.popUpsConfig, isPageShow: 0 })
    nextTick(resumePendingJump)
    later(steps => steps.show())
    firstPicture.then(checkUser)
  })

  // By the token, since a link can put one user in the place of another.
  watch(() => app.token, () => useHome().updateSortedClassify())

  return { hasFirstPicture, tellBanner, loaded }
}
