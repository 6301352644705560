import type { GuideHighlight, GuideStep, GuideTip } from './guide'

const hole = (key: string, radius: number, more: Partial<GuideHighlight> = {}): GuideHighlight =>
  ({ key, radius, left: 0, top: 0, width: 0, height: 0, ...more })

const tip = (title: string, text: string, logo: GuideTip['logo'], more: Partial<GuideTip> = {}): GuideTip => ({
  title: `guide.${title}`,
  text: `guide.${text}`,
  logo,
  logoPosition: 'left',
  arrowPosition: { x: 'center', y: 'top' },
  showButton: true,
  guidePosition: 'bottom',
  ...more,
})

const onPage = (highlights: GuideHighlight[], tips: GuideTip[]): GuideStep => ({ mode: 'hole', highlights, tips })
const onPicture = (backgroundImage: GuideStep['backgroundImage'], tip: GuideTip): GuideStep => ({ mode: 'image', highlights: [], backgroundImage, tips: [tip] })

/** What newcomers are shown, page by page. */
export const guideSteps = () => ({
  index: [
    onPage([hole('search', 16)], [tip('welcomeNewUser', 'searchTipText', 'sparkles', { associationKey: 'search' })]),
    onPage([hole('message', 16)], [tip('announcementNotice', 'announcementText', 'megaphone', { associationKey: 'message' })]),
  ],
  search: [
    onPage(
      [hole('switch', 16), hole('translate', 16, { left: -5, top: -4, width: 10, height: 8 })],
      [tip('searchGoodsTitle', 'searchGoodsText', 'search', { associationKey: 'translate' })],
    ),
  ],
  goods_detail: [
    onPage(
      [hole('translate', 12), hole('collect', 16, { left: -2, width: 4, height: 4, icon: 'heart-filled' })],
      [
        tip('chineseJapaneseSwitching', 'translationText', 'languages', { associationKey: 'translate', logoPosition: 'right', showButton: false }),
        tip('collectNow', 'collectText', 'heart', { associationKey: 'collect', arrowPosition: { x: 'center', y: 'bottom' } }),
      ],
    ),
  ],
  order_cart: [
    onPicture('cart', tip('photoServiceCart', 'photoServiceCartText', 'camera', { arrowPosition: { x: 'right', y: 'top' }, left: 336, highlightPosition: 'center', highlightOffset: -300 })),
  ],
  order_confirm: [
    onPicture('coupons', tip('settlementRequired', 'couponPointsText', 'ticket-percent', { arrowPosition: { x: 'right', y: 'top' }, left: 375, highlightPosition: 'center', highlightOffset: -130 })),
    onPicture('orders', tip('warmTips', 'warmTipsText', 'info', { arrowPosition: { x: 'right', y: 'bottom' }, left: 200, highlightPosition: 'bottom', highlightOffset: -80 })),
  ],
  order_list_pay: [
    onPage([hole('service', 36)], [tip('applyPhotoService', 'photoServiceText', 'camera', { associationKey: 'service' })]),
  ],
  order_list_house: [
    onPage([hole('house', 36)], [tip('operateShipping', 'shippingText', 'truck', { associationKey: 'house' })]),
  ],
})
