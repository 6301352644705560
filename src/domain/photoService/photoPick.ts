import type { Amount } from '../product/product'
import type { PhotoPlan, ServiceArea } from './photoPlan'
import { isSameSite } from '../sites/siteList'
import { PhotoLevel, SERVICE_AREA } from './photoPlan'

/** What the user is choosing. The plan's price is the one to pay. */
export interface PhotoPick {
  plan: PhotoPlan
  /** Null until the user has answered. */
  isUnpack: boolean | null
  mark: string
}

/** A choice as cart lines and order lines carry it. */
export interface SavedPhotoChoice {
  photoSamplesServiceType?: Amount | null
  isUnpack?: boolean | null
  mark?: string | null
  remarks?: string | null
}

/** A choice as it is sent. */
export interface SubmittedPhotoChoice {
  photoSamplesServiceType: number
  isUnpack: boolean | null
  mark: string
}

export const noPhotos: SubmittedPhotoChoice = { photoSamplesServiceType: PhotoLevel.none, isUnpack: null, mark: '' }

type Level = Amount | null | undefined

/** The status of an ordered item for which the basic level can't be had. */
const beyondBasic = 6

export const isNoPhotoService = (level: Level) => String(level) === String(PhotoLevel.none)
export const hasSelectedPhotoService = (level: Level) => level !== undefined && level !== null && !isNoPhotoService(level)
export const isBasicPhotoService = (level: Level, site: string) => String(level) === String(PhotoLevel.basic) && !isSameSite(site, 'BUNJANG')

/** Null where nothing could be unpacked. */
export const getSubmitPhotoServiceIsUnpack = (level: Level, site: string, isUnpack?: boolean | null) =>
  isNoPhotoService(level) || isBasicPhotoService(level, site) ? null : isUnpack ?? false

export interface PlanLimits {
  /** The service is being bought, so "none" is no choice. */
  isShowPage?: boolean
  /** Nothing cheaper than this level. */
  recommendType?: Level
  itemStatus?: Amount | null
}

export function offeredPlans(plans: PhotoPlan[], area: ServiceArea, { isShowPage, recommendType, itemStatus }: PlanLimits): PhotoPlan[] {
  const leastPrice = plans.find(({ value }) => String(value) === String(recommendType))?.servicePrice ?? 0
  const isBasicOut = area === SERVICE_AREA.JP && Number(itemStatus) === beyondBasic
  return plans.filter(({ value, servicePrice }) =>
    servicePrice >= leastPrice && !(isShowPage && isNoPhotoService(value)) && !(isBasicOut && value === PhotoLevel.basic))
}

export const atHalfPrice = (plan: PhotoPlan): PhotoPlan => ({ ...plan, servicePrice: Math.trunc(plan.servicePrice / 2) })

/** A remark and an unpack answer belong to the level that they were given for. */
export const pickOf = (plan: PhotoPlan): PhotoPick => ({ plan, isUnpack: null, mark: '' })

/** What is chosen at first: what was saved, else the standard level for members of the lower levels. */
export function firstPick(plans: PhotoPlan[], saved: SavedPhotoChoice | null | undefined, userLevel?: number): PhotoPick | null {
  const plan = plans.find(({ value }) => String(value) === String(saved?.photoSamplesServiceType))
  if (plan && saved)
    return { plan, isUnpack: plan.hasUnpackOption ? saved.isUnpack ?? null : null, mark: saved.mark ?? saved.remarks ?? '' }
  const suggested = userLevel !== undefined && [0, 1, 2, 3].includes(userLevel) && plans.find(({ value }) => value === PhotoLevel.standard)
  return suggested ? pickOf(suggested) : null
}

/** The user must first say whether the packing may be opened. */
export const lacksUnpackAnswer = (pick: PhotoPick | null) => Boolean(pick?.plan.hasUnpackOption) && pick?.isUnpack === null

/** The key of what the user must be told before the choice can be taken. */
export function pickProblem(pick: PhotoPick | null) {
  if (!pick)
    return 'serviceDescription.selectServiceHint'
  return lacksUnpackAnswer(pick) ? 'serviceDescription.unpackOriginalPackagePrompt' : undefined
}

export const submittedChoice = ({ plan, isUnpack, mark }: PhotoPick, site: string): SubmittedPhotoChoice => ({
  photoSamplesServiceType: plan.value,
  isUnpack: getSubmitPhotoServiceIsUnpack(plan.value, site, isUnpack),
  mark: isNoPhotoService(plan.value) ? '' : mark,
})
