/*
 * Loads a product snapshot from the id and password in the address, and translates its category
 * names on demand. `useSnapshot` keeps the chosen language and the translations fetched so far,
 * from which the category line is computed. `openProduct` stands apart and leads from a snapshot
 * to the product itself.
 */
import type { Snapshot } from '@/api/orders'
import { computed, ref } from 'vue'
import { getOrderSnapshotDetail } from '@/api/orders'
import { getTranslate } from '@/api/translation'
import { useLoad } from '@/composables/loading/load'
import { useQuery } from '@/composables/navigation/query'
import { uigo } from '@/composables/navigation/uigo'
import { mallHost } from '@/config/configs'
import { SECOND_SNAPSHOT_WEB } from '@/config/hosts'
import { detailsPage, templatePage } from '@/domain/links/goodsPage'
import { findSiteByValue } from '@/domain/sites/siteList'
import { goodsIdOf } from '@/modules/orderGoods/lines'
import { leaveFor, moveToHost } from '@/platform/browserWindow'
import { openInSystemBrowser } from '@/platform/systemBrowser'
import { errorMessage } from '@/request/error'
import { useApp } from '@/store/app'
import { addQuery, decoded, hostName } from '@/utils/address'
import { languages } from './words'

export const isByAgent = ({ originSiteType }: Snapshot) => originSiteType === 'PURCHASE_AGENT'

/**
 * Agent purchases open in the system browser, and only if a host name can be read from the
 * address. Other goods go to a mall page chosen by their site.
 */
export function openProduct(snapshot: Snapshot) {
  const { originSite, externalProductUrl = '' } = snapshot
  // A user has typed it, so it may be anything.
  if (isByAgent(snapshot))
    return hostName(externalProductUrl) && openInSystemBrowser(externalProductUrl)
  const path = findSiteByValue(useApp().rawSiteData, originSite)?.isTempSite ? templatePage : detailsPage
  const id = goodsIdOf(snapshot, originSite)
  // Navigation inside the app is used only when `leaveFor` reports that it didn't leave.
  if (!leaveFor(addQuery(mallHost + path, { id, originSite })))
    uigo({ path, data: { id, siteValue: originSite } })
}

/** The snapshot that the address names, and the language in which it is read. */
export function useSnapshot() {
  const { product_id: productId = '', pwd = '' } = useQuery()

  // The link has its word encoded twice.
  const snapshot = useLoad(() => getOrderSnapshotDetail({ productId, pwd: decoded(pwd) }).catch((error) => {
    // The match is on the exact message. The error is thrown on even after the move, so the load
    // still counts as failed.
    if (errorMessage(error) === '没有此订单！')
      moveToHost(SECOND_SNAPSHOT_WEB)
    throw error
  }))

  const language = ref(0)
  const ownNames = computed(() => {
    // Takes the top category and its first child, shown as "A-B". Without a child the list is
    // empty, and nothing is sent for translation.
    const category = snapshot.data?.categoryTreeVo
    return category?.child?.length ? [category.name, category.child[0].name] : []
  })
  const translations = ref<Partial<Record<number, string[]>>>({})
  const category = computed(() => (translations.value[language.value] ?? ownNames.value).join('-'))

  async function changeLanguage(wanted: number) {
    // Set before the request, so the original names show until the translation arrives.
    language.value = wanted
    // Language 0 is the one translated from, and a translation already held isn't fetched again.
    if (wanted === 0 || translations.value[wanted] || ownNames.value.length === 0)
      return
    // A failure stores nothing, so choosing the language again retries. A late answer is filed
    // under its own language and can't replace another's.
    const answer = await getTranslate(languages[0].code, languages[wanted].code, ownNames.value).catch(() => undefined)
    if (answer?.info === 'SUCCESS')
      translations.value[wanted] = answer.text
  }

  return { snapshot, language, category, changeLanguage }
}
