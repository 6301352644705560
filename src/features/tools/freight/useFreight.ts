/*
 * Holds the state of a freight calculation for parcels from Japan or Korea. The origin picks a
 * pair of calls from a table, and both pairs answer in the same shapes, so the rest needn't know
 * which one is in use. A changed origin reloads the destinations, and new names reset the
 * selection and the quotes. A counter shared by `startOver` and `submit` decides whether an answer
 * may still be shown.
 */
import type { Quote } from './fees'
import { computed, ref, shallowRef, watch } from 'vue'
import { getcountry, getcountryKorea, gettransFee, gettransFeeKorea } from '@/api/freight'
import { useLoad } from '@/composables/loading/load'
import { whileLoading } from '@/composables/loading/whileLoading'
import { useQuery } from '@/composables/navigation/query'
import { alert } from '@/composables/ui/dialogs'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { useApp } from '@/store/app'
import { useSetting } from '@/store/setting'
import { defaultIndex, japanQuotes, koreaQuotes, weightProblem } from './fees'

export const JAPAN = 1
export const KOREA = 2
type Origin = typeof JAPAN | typeof KOREA

/**
 * The domains are read from the settings at each call, so a changed setting counts from the next
 * request on.
 */
const services = {
  [JAPAN]: {
    destinations: async () => (await getcountry(useSetting().transferDomain)).map(({ value, name_cn }) => ({ value, name: name_cn })),
    quotes: async (weight: string, country: number | string) =>
      japanQuotes(await gettransFee(useSetting().transferDomain, { weight, country, lang: 'zh-cn' })),
  },
  [KOREA]: {
    destinations: async () => (await getcountryKorea(useSetting().koreaDomain)).map(({ id, countryName }) => ({ value: id, name: countryName })),
    quotes: async (weight: string, countryId: number | string) =>
      koreaQuotes(await gettransFeeKorea(useSetting().koreaDomain, { weight, countryId, lang: 'zh-Hans' })),
  },
}

/** Only users in mainland China can send from Korea. A choice that the address has made isn't remembered. */
function useOrigin() {
  const app = useApp()
  const { tabType } = useQuery()
  const hasChoice = computed(() => app.isLogin && app.IS_MAINLAND_USER)
  // The address wins over the stored tab, and whatever doesn't convert to 2 means Japan.
  const chosen = ref<Origin>(Number(tabType || getStorageSync('calculateTab')) === KOREA ? KOREA : JAPAN)
  watch(chosen, origin => !tabType && safeSetStorageSync('calculateTab', origin))
  // Without the right to choose, the origin reads as Japan, yet `chosen` keeps its value and
  // counts again once `hasChoice` turns true.
  return { hasChoice, origin: computed({ get: () => hasChoice.value ? chosen.value : JAPAN, set: origin => chosen.value = origin }) }
}

/** What a parcel of some weight costs to a destination. */
export function useFreight() {
  const { origin, hasChoice } = useOrigin()
  const weight = ref('')
  const selected = ref(0)
  const quotes = shallowRef<Quote[]>()
  /** Counts the questions, so that the answer to one that was given up is dropped. */
  let question = 0

  const destinations = useLoad(() => services[origin.value].destinations(), { watch: origin })
  const names = computed(() => destinations.data?.map(({ name }) => name) ?? [])

  function startOver() {
    question++
    quotes.value = undefined
    selected.value = defaultIndex(names.value)
  }
  watch(names, startOver)
  watch(() => destinations.state, state => state === 'failed' && tw('加载国家失败'))

  function resetForm() {
    weight.value = ''
    startOver()
  }

  async function submit() {
    const destination = destinations.data?.[selected.value]
    const problem = weightProblem(weight.value)
    // There is no destination while the list hasn't loaded, or when `selected` points beyond its
    // end. A problem with the weight is told first.
    if (problem || !destination)
      return tw($t(problem ?? 'InternationalFreight.pleaseTransshipmentDestination'))
    // With 3 before, `own` is 4. A reset or another submit during the wait makes the counter 5,
    // and this answer is dropped.
    const own = ++question
    // A failure becomes undefined instead of throwing, so it passes the same check and an outdated
    // one raises no alert.
    const answer = await whileLoading(() => services[origin.value].quotes(weight.value, destination.value), '正在计算中...').catch(() => undefined)
    if (own !== question)
      return
    if (answer)
      quotes.value = answer
    else
      await alert({ title: '查询失败', text: '请稍后重试！' })
  }

  return { origin, hasChoice, weight, destinations, names, selected, quotes, resetForm, submit }
}
