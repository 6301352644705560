import { isExactSite } from '../sites/siteList'

/** Where the warehouse that takes the photographs stands. */
export const SERVICE_AREA = { JP: 'jpPhotoService', KR: 'krPhotoService' } as const
export type ServiceArea = typeof SERVICE_AREA[keyof typeof SERVICE_AREA]

/** A way to have bought goods photographed. */
export interface PhotoPlan {
  name: string
  Explain: string
  /** What orders and cart lines carry. */
  value: -1 | 0 | 1 | 3 | 4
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

/** Looks a text of the message catalogue up. */
type TextOf = (key: string) => string

/** They lie on the image host. */
const sample = (name: string) => `/mp/static/servicePhotoSamples/${name}`

const none: PhotoPlan = { value: -1, type: 0, servicePrice: 0, name: 'serviceDescription.noServiceRequired', Explain: 'serviceDescription.warehouseDisclaimer', badge: '', explainImg: [] }

/** With the keys of their texts. */
const plans: Record<ServiceArea, PhotoPlan[]> = {
  jpPhotoService: [
    none,
    { value: 0, type: 1, servicePrice: 200, name: 'serviceDescription.basicLevel', Explain: 'common.textPictures1Explain', badge: 'serviceDescription.basicPlanPhotoCount', explainImg: [sample('basic_edition_1.png?v=5')] },
    { value: 3, type: 2, servicePrice: 300, name: 'serviceDescription.upgradedAT', Explain: 'serviceDescription.standardPlanDescription', badge: 'serviceDescription.standardPlanPhotoCount', explainImg: [sample('standard_edition_3.png?v=5')], hasUnpackOption: true, hasMark: false },
    { value: 1, type: 3, servicePrice: 500, name: 'serviceDescription.upgradedBT', Explain: 'serviceDescription.premiumPlanDescription', badge: 'serviceDescription.premiumPlanPhotoCount', explainImg: [sample('premium_edition_10.png?v=3')], hasUnpackOption: true, hasMark: true },
    { value: 4, type: 4, servicePrice: 1000, name: 'serviceDescription.topLevel', Explain: 'serviceDescription.deluxePlanDescription', badge: 'serviceDescription.deluxePlanPhotoCount', explainImg: [1, 2, 3, 4, 5].map(number => sample(`deluxe_edition_30_${number}.png?v=3`)), hasUnpackOption: true, hasMark: true },
  ],
  krPhotoService: [
    none,
    { value: 3, type: 2, servicePrice: 300, name: 'serviceDescription.upgradedAT', Explain: 'common.textPicturesExplainV4', badge: 'serviceDescription.standardPlanBUNPhotoCount', explainImg: [sample('lightning_basic_img_1.png?v=3')] },
  ],
}

export const getServiceAreaBySite = (site: string): ServiceArea => isExactSite(site, 'BUNJANG') ? SERVICE_AREA.KR : SERVICE_AREA.JP

export const getServiceListByArea = (textOf: TextOf, area: ServiceArea): PhotoPlan[] => plans[area].map(plan => ({
  ...plan,
  name: textOf(plan.name),
  Explain: textOf(plan.Explain),
  badge: plan.badge && textOf(plan.badge),
}))

export const getServiceList = (textOf: TextOf, site: string) => getServiceListByArea(textOf, getServiceAreaBySite(site))

/** The plan that an order or cart line names; some name it in a text. */
export const getServiceByValue = (textOf: TextOf, site: string, value: number | string) =>
  getServiceList(textOf, site).find(plan => String(plan.value) === String(value)) ?? null

export const getServiceByType = (textOf: TextOf, site: string, type: number) =>
  getServiceList(textOf, site).find(plan => plan.type === type) ?? null
