/*
 * Translates between the photo service presets that quick buy stores per service area and the
 * choice a user submits, and tells whether a stored setup matches a wanted one. That comparison
 * reads both sides through the same conversion, so they differ only in what they decide.
 */
import type { PhotoServicePreset, QuickBuyConfig, QuickBuyPreferences } from '@/api/quickBuy'
import type { SubmittedPhotoChoice } from '@/domain/photoService/photoPick'
import type { PhotoPlan, ServiceArea } from '@/domain/photoService/photoPlan'
import { SERVICE_AREA } from '@/domain/photoService/photoPlan'

/** The photo service that quick buy takes as chosen in an area. */
export function presetChoice(preferences: Partial<QuickBuyPreferences> | undefined, area: ServiceArea): SubmittedPhotoChoice | undefined {
  const preset = preferences?.[`${area}Config`]
  // Type 0 is a valid choice and passes; a truthiness check would drop it.
  if (typeof preset?.photoServiceType !== 'number')
    return undefined
  return { photoSamplesServiceType: preset.photoServiceType, isUnpack: preset.isUnpack ?? null, mark: preset.mark ?? '' }
}

export const presetOf = ({ photoSamplesServiceType, isUnpack, mark }: SubmittedPhotoChoice, { name, servicePrice }: PhotoPlan): PhotoServicePreset =>
  ({ photoServiceType: photoSamplesServiceType, isUnpack, mark, photoSamplesServiceName: name, photoSamplesServicePrice: servicePrice })

/**
 * The name and price of a plan don't count here. An area without a choice becomes null in the
 * text, and a missing mark equals an empty one.
 */
const decisions = (preferences?: QuickBuyPreferences) =>
  JSON.stringify([Boolean(preferences?.skipRiskWarning), ...Object.values(SERVICE_AREA).map(area => presetChoice(preferences, area))])

/** Whether quick buy is set up as the user wants it. */
export const holds = (config: QuickBuyConfig | null, wanted: QuickBuyPreferences) =>
  Boolean(config?.configured) && decisions(config?.preferences) === decisions(wanted)
