import { isRecord } from '@/utils/isRecord'
import { guideSteps } from './guideSteps'

/** Where something stands on the screen, in pixels. */
export interface Place { left: number, top: number, width: number, height: number }

/** A hole in the overlay, around what is explained. Until it is measured, its place says how much wider than that it is. */
export interface GuideHighlight extends Place {
  key: string
  /** Of its corners, in rpx. */
  radius: number
  /** Drawn into the hole. */
  icon?: 'heart-filled'
  isUpdate?: boolean
}

/** A bubble that explains; its texts are keys of the message catalogue. */
export interface GuideTip {
  title: string
  text: string
  logo: 'sparkles' | 'megaphone' | 'search' | 'languages' | 'heart' | 'camera' | 'truck' | 'ticket-percent' | 'info'
  logoPosition: 'left' | 'right'
  /** Where along the highlight its arrow points. */
  arrowPosition: { x: 'left' | 'center' | 'right' }
  showButton: boolean
  guidePosition: 'top' | 'bottom'
  /** The highlight that it belongs to. */
  associationKey?: string
}

export interface GuideStep { highlights: GuideHighlight[], tips: GuideTip[] }

export interface GuidePageConfig { completed: boolean, currentStep: number, steps: GuideStep[] }

export type GuidePage = keyof ReturnType<typeof guideSteps>

export type GuideConfig = Record<GuidePage, GuidePageConfig>

export const isGuideConfig = (answer: unknown): answer is Partial<GuideConfig> => isRecord(answer) && isRecord(answer.index)

/** Nobody is shown a guide before the service has said that it is new to them. */
export const startGuides = () => Object.fromEntries(
  Object.entries(guideSteps()).map(([page, steps]) => [page, { completed: true, currentStep: 0, steps }]),
) as GuideConfig

/** The pages as the service counts them. */
export const guidePages: Partial<Record<string, GuidePage>> = {
  1: 'index',
  2: 'search',
  3: 'goods_detail',
  4: 'order_cart',
  5: 'order_confirm',
  7: 'order_list_pay',
  8: 'order_list_house',
}

/** What the service is told when a guide was seen; the first one when nothing more is known. */
export const completionCodes = {
  index: ['SEARCHBAR', 'MESSAGE'],
  search: ['SEARCHPAGE'],
  goods_detail: ['PRODUCTDETAIL'],
  order_cart: ['SHOPCART'],
  order_confirm: ['ORDERCONFIRM_INTEGRAL', 'ORDERCONFIRM_TIPS'],
  order_list_pay: ['PAID'],
  order_list_house: ['WAREHOUSE'],
} satisfies Record<GuidePage, string[]>

/**
 * Puts measured places into the highlights of a step, in their order. The first measurement counts, with what the
 * highlight is wider; later ones only when they are forced, and then as they are.
 */
export function placeHighlights(highlights: GuideHighlight[], places: Place[], force = false): GuideHighlight[] {
  return highlights.map((highlight, index) => {
    const place = places[index]
    if (!place || (highlight.isUpdate && !force))
      return highlight
    const wider = force ? { left: 0, top: 0, width: 0, height: 0 } : highlight
    return {
      ...highlight,
      left: place.left + wider.left,
      top: place.top + wider.top,
      width: place.width + wider.width,
      height: place.height + wider.height,
      isUpdate: true,
    }
  })
}

/** A guide that takes the place of another keeps the places that were measured for that. */
export const withMeasured = (guide: GuidePageConfig, before?: GuidePageConfig): GuidePageConfig => ({
  ...guide,
  steps: guide.steps.map((step, at) => {
    const places = before?.steps[at]?.highlights ?? []
    const highlights = step.highlights ?? []
    return { ...step, highlights: places.every(({ isUpdate }) => isUpdate) ? placeHighlights(highlights, places, true) : highlights }
  }),
})
