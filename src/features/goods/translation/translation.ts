import type { GoodsReporter } from '../reporter'
import type { Translate } from './texts'
import type { Language } from '@/api/translation'
import { computed, onScopeDispose, reactive, ref, shallowRef, watch } from 'vue'
import { getTranslate, getTranslateAi, translateAiFeedback } from '@/api/translation'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { needsTranslation } from './texts'

export type Translator = 'machine' | 'ai'

interface Options<View> {
  goodsId: () => string
  from: () => Language
  /** Passes every text of the page through `translate`. That is both how they are found and how they are shown. */
  render: (translate: Translate) => View
  reporter: GoodsReporter
}

const to = 'chinese_simplified'
const clickEvents = { machine: 'product_detail_third_translate_click', ai: 'product_detail_ai_translate_click' } as const

/**
 * Shows the texts of a product in Chinese, and back. Translations are kept by their source text and never written
 * into the product, so a refresh undoes none, and what is bought or collected keeps its own name.
 */
export function useTranslation<View>({ goodsId, from, render, reporter }: Options<View>) {
  /** Who translates; nobody while the source texts are shown. */
  const translator = ref<Translator>()
  const known = { machine: reactive(new Map<string, string>()), ai: reactive(new Map<string, string>()) }
  const isWaiting = ref(false)
  const aiResult = shallowRef<{ key: `goods-${string}`, text: string }>()
  let newest: object | undefined

  const translate: Translate = text => (translator.value && known[translator.value].get(text)) || text

  const sources = computed(() => {
    const texts = new Set<string>()
    render((text) => {
      if (text && needsTranslation(text))
        texts.add(text)
      return text
    })
    return [...texts]
  })

  async function ask(by: Translator, missing: string[], isAskedFor: boolean) {
    const key = `goods-${goodsId()}` as const
    // The AI gets the whole product, and only when the user asks for it. What comes later is left to the machine.
    const isByAi = by === 'ai' && isAskedFor
    const texts = isByAi ? sources.value : missing
    const { info, text } = await (isByAi ? getTranslateAi(from(), to, key, texts) : getTranslate(from(), to, texts))
    if (info !== 'SUCCESS' || text?.length !== texts.length)
      throw new Error(`Not translated: ${info}`)
    texts.forEach((source, place) => known[by].set(source, text[place]))
    if (isByAi)
      aiResult.value = { key, text: text.join('-') }
  }

  async function fillIn(isAskedFor: boolean) {
    const own = newest = {}
    const by = translator.value
    const missing = by ? sources.value.filter(text => !known[by].has(text)) : []
    isWaiting.value = isAskedFor && missing.length > 0
    if (!by || missing.length === 0)
      return
    const hasFailed = await ask(by, missing, isAskedFor).then(() => false, () => true)
    // What came later, such as the comments, may stay in its own language without undoing the rest.
    if (newest !== own || !isAskedFor)
      return
    isWaiting.value = false
    if (!hasFailed)
      return fillIn(false)
    translator.value = undefined
    tw($t('common.networkErrorTips'))
  }

  function handleTranslate(by: Translator) {
    const isOn = !translator.value
    translator.value = isOn ? by : undefined
    reporter.sendEventScroll(`点击翻译图标_${isOn ? '开启翻译' : '关闭翻译'}`)
    reporter.sendDetailEvent(clickEvents[by], { translate_type: isOn ? '日翻中' : '原文' })
    return fillIn(true)
  }

  // Finding the texts is work, so it waits until somebody translates.
  watch(() => translator.value && sources.value.join('\n'), (now, before) => now && before && !isWaiting.value && fillIn(false))
  onScopeDispose(() => newest = undefined)

  return {
    /** What `render` makes of the texts, translated or not. */
    shown: computed(() => render(translate)),
    translation: reactive({
      translator,
      /** The user waits for it. */
      isWaiting,
      /** The last work of the AI, for the user to rate. */
      aiResult,
      /** One of the texts that `render` tells of, as it is to be shown. */
      translate,
      /** Switches it on, or off whoever translated. */
      handleTranslate,
      handleTranslateFeedback: (quality: 1 | -1) => translateAiFeedback(from(), to, { id: `goods-${goodsId()}`, quality }).catch(() => {}),
    }),
  }
}

export type Translation = ReturnType<typeof useTranslation>['translation']
