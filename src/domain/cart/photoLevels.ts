import type { CartLine } from './cart'
import type { LocalPhotoChoice } from './shops'
import { getSubmitPhotoServiceIsUnpack } from '../photoService/photoPick'
import { isSameSite } from '../sites/siteList'

const korean = { value: 3, price: 300, name: 'common.textPictures4', explain: 'common.textPicturesExplainV4', asksUnpack: false, hasMark: false } as const
const japanese = [
  { value: 0, price: 200, name: 'common.textPictures1', explain: 'common.textPictures1Explain', asksUnpack: false, hasMark: false },
  { value: 3, price: 300, name: 'common.textPictures2', explain: 'common.textPicturesExplainV3', asksUnpack: true, hasMark: false },
  { value: 1, price: 500, name: 'common.textPictures', explain: 'common.textPictures2ExplainV3', asksUnpack: true, hasMark: true },
  { value: 4, price: 1000, name: 'common.textPictures3', explain: 'common.textPictures3ExplainV3', asksUnpack: false, hasMark: true },
] as const

/** A level of the photo service as users outside the mainland have it, with the keys of its texts. */
export type PhotoLevel = typeof korean | typeof japanese[number]

export const photoLevelsOf = (site: string): readonly PhotoLevel[] => isSameSite(site, 'BUNJANG') ? [korean] : japanese

export const photoLevelOf = ({ originSite, photoSamplesServiceType }: CartLine) =>
  photoLevelsOf(originSite).find(({ value }) => String(value) === String(photoSamplesServiceType))

/** The key of what a line's entry to the photo service says. */
export function photoEntryKey(line: CartLine) {
  if (String(line.photoSamplesServiceType) === '-1')
    return 'serviceDescription.noServiceRequired'
  return photoLevelOf(line)?.name ?? 'order_addcart.selectServer'
}

/** Without a level the line has none, which is not the level 0. */
export function localPhotoChoice(site: string, level: PhotoLevel | undefined, isUnpack: boolean | null, remark: string): LocalPhotoChoice {
  const mark = level ? remark : ''
  return {
    photoSamplesServiceType: level?.value ?? null,
    serviceType: level?.value ?? null,
    servicePrice: level?.price ?? 0,
    isUnpack: level ? getSubmitPhotoServiceIsUnpack(level.value, site, isUnpack) : null,
    mark,
    remarks: mark,
  }
}
