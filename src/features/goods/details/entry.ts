import type { PageKind } from './kind'
import type { GoodsPreview } from '@/composables/navigation/goodsPreview'
import type { SiteRecord } from '@/domain/sites/site'
import { onLoad, onUnload } from '@dcloudio/uni-app'
import { computed, ref, shallowRef } from 'vue'
import { getQrcodeReq } from '@/api/sharing'
import { silenceBindingSpread } from '@/composables/account/inviter'
import { takePreview } from '@/composables/navigation/goodsPreview'
import { usePageSite } from '@/composables/navigation/pageSite'
import { recognitionSite } from '@/composables/toto'
import { useIsHere } from '@/composables/ui/isHere'
import { homePage } from '@/config/pages'
import { appCache } from '@/config/storage'
import { siteOfShared } from '@/domain/links/marketLink'
import { findSiteByValue } from '@/domain/sites/siteList'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { errorMessage } from '@/request/error'
import { toLogin } from '@/request/login'
import { useApp } from '@/store/app'
import { decoded } from '@/utils/address'

export type GoodsQuery = Partial<Record<'id' | 'site' | 'siteValue' | 'originSite' | 'type' | 'img' | 'scene' | 'key' | 'spread' | 'fromChain' | 'gsChain' | 'sourcePage' | 'orderId' | 'from', string>>

/** A scene is a query of its own, "id=…&key=…", or a share key alone. */
function readScene(scene: string) {
  const text = decoded(scene)
  const valueOf = (name: string) => text.match(new RegExp(`(?:^|&)${name}=([^&]*)`))?.[1]
  return { id: decoded(valueOf('id') ?? ''), key: decoded(valueOf('key') ?? text) }
}

function keepInviter(inviter: number | string) {
  getApp().globalData!.spread = inviter
}

interface Outcomes {
  /** It is known which product is wanted. */
  found: () => void
  /** A shared link is followed once the user has logged in. */
  needsLogin: () => void
}

/** Finds out from the address which product of which site the page is for. */
export function useEntry({ takesSite }: PageKind, { found, needsLogin }: Outcomes) {
  const app = useApp()
  const options = shallowRef<GoodsQuery>({})
  const site = ref(app.currentSiteValue)
  const siteBefore = app.currentSiteValue
  const askedId = ref('')
  const type = ref('normal')
  const preview = shallowRef<GoodsPreview>()

  const isLeaving = ref(false)
  const isHere = useIsHere()
  let leaving: ReturnType<typeof setTimeout> | undefined

  function leave(reason: string, pause: number) {
    isLeaving.value = true
    tw(reason)
    leaving = setTimeout(() => uni.switchTab({ url: homePage }), pause)
  }

  async function followShare(key: string, id: string) {
    try {
      const shared = await getQrcodeReq({ key })
      if (!isHere())
        return
      keepInviter(shared.pid)
      appCache.set('spread', shared.pid)
      const [product, told] = [id || String(shared.id), shared.originSite || 'mercari']
      site.value = app.siteData[recognitionSite(product, told)]?.value ?? siteOfShared(product, told)
      askedId.value = String(shared.id)
      found()
    }
    catch (error) {
      if (isHere())
        leave(errorMessage(error), 1000)
    }
  }

  function open({ id = '', scene, key, spread }: GoodsQuery) {
    if (scene) {
      const shared = readScene(scene)
      return followShare(shared.key, shared.id)
    }
    if (!id)
      return leave($t('goods_details.noneParams'), 2000)
    if (spread)
      keepInviter(spread)
    if (key && app.isLogin)
      return followShare(key, id)
    if (key) {
      needsLogin()
      return toLogin()
    }
    found()
    if (app.isLogin && getApp().globalData?.spread)
      silenceBindingSpread()
  }

  // A product that was opened from here may have been of another site.
  usePageSite(() => takesSite ? site.value : siteBefore)

  onLoad((query: GoodsQuery = {}) => {
    options.value = query
    askedId.value = query.id ?? ''
    site.value = query.originSite || query.siteValue || query.site || site.value
    type.value = query.type || 'normal'
    preview.value = takePreview(query.id, query.img)
    open(query)
  })

  onUnload(() => clearTimeout(leaving))

  return {
    /** What the address says. */
    options,
    /** The site of all the page's calls, links and reports, as they are to spell it. Rules go by `goods.site`. */
    site,
    /** What the site list says of it; empty until that has come. */
    siteRecord: computed((): Partial<SiteRecord> => findSiteByValue(app.rawSiteData, site.value) ?? {}),
    /** The id that the service is asked for. */
    askedId,
    /** "normal", or "video", which has a bar of its own. */
    type,
    /** Picture, title and prices as the tapped card knew them, from the first frame on. */
    preview,
    /** The address names no product, and the page is about to go. */
    isLeaving,
    /** Follows the address once more. */
    openAgain: () => open(options.value),
  }
}

export type Entry = ReturnType<typeof useEntry>
