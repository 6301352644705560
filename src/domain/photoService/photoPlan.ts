import { isSameSite } from '../sites/siteList'

/** Where the warehouse that takes the photographs stands. */
export const SERVICE_AREA = { JP: 'jpPhotoService', KR: 'krPhotoService' } as const
export type ServiceArea = typeof SERVICE_AREA[keyof typeof SERVICE_AREA]

/** What orders and cart lines carry. The numbers follow no order. */
export const PhotoLevel = { none: -1, basic: 0, premium: 1, standard: 3, deluxe: 4 } as const

/** A way to have bought goods photographed. */
export interface PhotoPlan {
  name: string
  Explain: string
  value: typeof PhotoLevel[keyof typeof PhotoLevel]
  /** Ascending with what is offered. */
  type: number
  /** In yen. */
  servicePrice: number
  /** How many photographs. */
  badge: string
  /** Sample photographs. */
  explainImg: string[]
  /** The packing may be opened. */
  hasUnpackOption?: boolean
  /** The user can say what is to be photographed. */
  hasMark?: boolean
}

interface PlanFacts extends PhotoPlan {
  /** Its name where it stands alone: on orders and cart lines, and outside the mainland. */
  fullName: `common.textPictures${'' | 1 | 2 | 3 | 4}` | 'serviceDescription.noServiceRequired'
  /** What is different outside the mainland. */
  abroad?: Partial<PhotoPlan>
}

/** Looks a text of the message catalogue up. */
type TextOf = (key: string) => string

/** They lie on the image host. */
const sample = (name: string) => `mp/static/servicePhotoSamples/${name}`

const none: PlanFacts = {
  value: PhotoLevel.none,
  type: 0,
  servicePrice: 0,
  name: 'serviceDescription.noServiceRequired',
  fullName: 'serviceDescription.noServiceRequired',
  Explain: 'serviceDescription.warehouseDisclaimer',
  badge: '',
  explainImg: [],
}

/** All that the client knows of each level, with the keys of its texts. */
const plans: Record<ServiceArea, PlanFacts[]> = {
  jpPhotoService: [
    none,
    {
      value: PhotoLevel.basic,
      type: 1,
      servicePrice: 200,
      name: 'serviceDescription.basicLevel',
      fullName: 'common.textPictures1',
      Explain: 'common.textPictures1Explain',
      badge: 'serviceDescription.basicPlanPhotoCount',
      explainImg: [sample('basic_edition_1.png?v=5')],
    },
    {
      value: PhotoLevel.standard,
      type: 2,
      servicePrice: 300,
      name: 'serviceDescription.upgradedAT',
      fullName: 'common.textPictures2',
      Explain: 'serviceDescription.standardPlanDescription',
      badge: 'serviceDescription.standardPlanPhotoCount',
      explainImg: [sample('standard_edition_3.png?v=5')],
      hasUnpackOption: true,
      abroad: { Explain: 'common.textPicturesExplainV3' },
    },
    {
      value: PhotoLevel.premium,
      type: 3,
      servicePrice: 500,
      name: 'serviceDescription.upgradedBT',
      fullName: 'common.textPictures',
      Explain: 'serviceDescription.premiumPlanDescription',
      badge: 'serviceDescription.premiumPlanPhotoCount',
      explainImg: [sample('premium_edition_10.png?v=3')],
      hasUnpackOption: true,
      hasMark: true,
      abroad: { Explain: 'common.textPictures2ExplainV3' },
    },
    {
      value: PhotoLevel.deluxe,
      type: 4,
      servicePrice: 1000,
      name: 'serviceDescription.topLevel',
      fullName: 'common.textPictures3',
      Explain: 'serviceDescription.deluxePlanDescription',
      badge: 'serviceDescription.deluxePlanPhotoCount',
      explainImg: [1, 2, 3, 4, 5].map(number => sample(`deluxe_edition_30_${number}.png?v=3`)),
      hasUnpackOption: true,
      hasMark: true,
      abroad: { Explain: 'common.textPictures3ExplainV3', hasUnpackOption: false },
    },
  ],
  krPhotoService: [
    none,
    {
      value: PhotoLevel.standard,
      type: 2,
      servicePrice: 300,
      name: 'serviceDescription.upgradedAT',
      fullName: 'common.textPictures4',
      Explain: 'common.textPicturesExplainV4',
      badge: 'serviceDescription.standardPlanBUNPhotoCount',
      explainImg: [sample('lightning_basic_img_1.png?v=3')],
    },
  ],
}

export const getServiceAreaBySite = (site: unknown): ServiceArea => isSameSite(site, 'BUNJANG') ? SERVICE_AREA.KR : SERVICE_AREA.JP

const inWords = (textOf: TextOf, plan: PhotoPlan): PhotoPlan => ({
  ...plan,
  name: textOf(plan.name),
  Explain: textOf(plan.Explain),
  badge: plan.badge && textOf(plan.badge),
})

export const getServiceListByArea = (textOf: TextOf, area: ServiceArea) => plans[area].map(plan => inWords(textOf, plan))

/** The levels as users outside the mainland choose among them. None is chosen by choosing nothing. */
export const plansAbroad = (textOf: TextOf, site: string) => plans[getServiceAreaBySite(site)]
  .filter(plan => plan !== none)
  .map(({ abroad, ...plan }) => inWords(textOf, { ...plan, ...abroad, name: plan.fullName }))

export const getServiceList = (textOf: TextOf, site: string) => getServiceListByArea(textOf, getServiceAreaBySite(site))

type Value = number | string | null | undefined

/** The plan that an order or cart line names; some name it in a text. */
export const getServiceByValue = (textOf: TextOf, site: string, value: Value) =>
  getServiceList(textOf, site).find(plan => String(plan.value) === String(value)) ?? null

export const getServiceByType = (textOf: TextOf, site: string, type: number) =>
  getServiceList(textOf, site).find(plan => plan.type === type) ?? null

/** The key of what an order or cart line calls its level, which its area need not offer. */
export const photoNameKey = (site: unknown, value: Value) =>
  [...plans[getServiceAreaBySite(site)], ...plans.jpPhotoService].find(plan => String(plan.value) === String(value))?.fullName
