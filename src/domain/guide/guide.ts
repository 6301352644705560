import { isRecord } from '@/utils/isRecord'
import { guideSteps } from './guideSteps'

/** Where something stands on the screen, in pixels. */
export interface Place { left: number, top: number, width: number, height: number }

/** What is explained, and by how much the hole around it is wider. */
export interface GuideHighlight extends Place {
  key: string
  /** Of the hole's corners, in rpx. */
  radius: number
  /** Drawn into the hole. */
  icon?: 'heart-filled'
  /** Where it was when it was last measured. */
  target?: Place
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

/** Puts measured places into the highlights of a step, in their order. */
export const placeHighlights = (highlights: GuideHighlight[], places: (Place | undefined)[]): GuideHighlight[] =>
  highlights.map((highlight, index) => ({ ...highlight, target: places[index] }))

/** A guide that takes the place of another keeps the places that were measured for that. */
export const withMeasured = (guide: GuidePageConfig, before?: GuidePageConfig): GuidePageConfig => ({
  ...guide,
  steps: guide.steps.map((step, at) => ({
    ...step,
    highlights: placeHighlights(step.highlights ?? [], before?.steps[at]?.highlights.map(({ target }) => target) ?? []),
  })),
})
