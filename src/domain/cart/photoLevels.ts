import type { PhotoPick } from '../photoService/photoPick'
import type { CartLine } from './cart'
import type { LocalPhotoChoice } from './shops'
import { submittedChoice } from '../photoService/photoPick'
import { photoNameKey } from '../photoService/photoPlan'

/** The key of what a line's entry to the photo service says. */
export const photoEntryKey = ({ originSite, photoSamplesServiceType }: CartLine) =>
  photoNameKey(originSite, photoSamplesServiceType) ?? 'order_addcart.selectServer'

/** Without a level the line has none, which is not the level 0. */
export function localPhotoChoice(site: string, pick: PhotoPick | null): LocalPhotoChoice {
  if (!pick)
    return { photoSamplesServiceType: null, serviceType: null, servicePrice: 0, isUnpack: null, mark: '', remarks: '' }
  const choice = submittedChoice(pick, site)
  return { ...choice, serviceType: pick.plan.value, servicePrice: pick.plan.servicePrice, remarks: choice.mark }
}
