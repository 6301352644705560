/*
 * Holds the content of the newcomer guides as plain data, built by three small helpers that fill
 * in the usual values. `startGuides` calls `guideSteps` and wraps each page's steps with its
 * progress; every call builds new objects, so no state is shared between them. The keys returned
 * here also define the type `GuidePage`, so a new page needs its entry in `completionCodes` before
 * the code compiles.
 */
import type { GuideHighlight, GuideStep, GuideTip } from './guide'

/**
 * The four measures are zero unless `more` sets them. To widen evenly on both sides, `left` is
 * minus half of `width`, as -5 with 10.
 */
const hole = (key: string, radius: number, more: Partial<GuideHighlight> = {}): GuideHighlight =>
  ({ key, radius, left: 0, top: 0, width: 0, height: 0, ...more })

/**
 * `associationKey` has to repeat the key of a hole in the same step; both are plain strings, so
 * the compiler doesn't notice a mismatch. `more` is spread last and can replace any default.
 */
const tip = (associationKey: string, title: string, text: string, logo: GuideTip['logo'], more: Partial<GuideTip> = {}): GuideTip => ({
  associationKey,
  title: `guide.${title}`,
  text: `guide.${text}`,
  logo,
  logoPosition: 'left',
  arrowPosition: { x: 'center' },
  showButton: true,
  guidePosition: 'bottom',
  ...more,
})

/**
 * The order of the highlights counts, because measured places are matched to them by index.
 */
const step = (highlights: GuideHighlight[], ...tips: GuideTip[]): GuideStep => ({ highlights, tips })

/** What newcomers are shown, page by page. */
export const guideSteps = () => ({
  index: [
    step([hole('search', 16)], tip('search', 'welcomeNewUser', 'searchTipText', 'sparkles')),
    step([hole('message', 16)], tip('message', 'announcementNotice', 'announcementText', 'megaphone')),
  ],
  search: [
    step(
      [hole('switch', 16), hole('translate', 16, { left: -5, top: -4, width: 10, height: 8 })],
      tip('translate', 'searchGoodsTitle', 'searchGoodsText', 'search'),
    ),
  ],
  goods_detail: [
    step(
      [hole('translate', 12), hole('collect', 16, { left: -2, width: 4, height: 4, icon: 'heart-filled' })],
      tip('translate', 'chineseJapaneseSwitching', 'translationText', 'languages', { logoPosition: 'right', showButton: false }),
      tip('collect', 'collectNow', 'collectText', 'heart'),
    ),
  ],
  order_cart: [
    step([hole('photos', 16)], tip('photos', 'photoServiceCart', 'photoServiceCartText', 'camera')),
  ],
  order_confirm: [
    step([hole('coupons', 16)], tip('coupons', 'settlementRequired', 'couponPointsText', 'ticket-percent')),
    step([hole('notice', 16, { left: -6, top: -6, width: 12, height: 12 })], tip('notice', 'warmTips', 'warmTipsText', 'info')),
  ],
  order_list_pay: [
    step([hole('service', 36)], tip('service', 'applyPhotoService', 'photoServiceText', 'camera')),
  ],
  order_list_house: [
    step([hole('house', 36)], tip('house', 'operateShipping', 'shippingText', 'truck')),
  ],
})
