import type { SubmittedPhotoChoice } from '@/domain/photoService/photoPick'
import { ref } from 'vue'
import { isDiscountEligible } from '@/api/photoServices'
import { useSheet } from '@/modules/paySecurity/sheet'
import { useApp } from '@/store/app'

interface Question {
  saved?: SubmittedPhotoChoice
  /** Only then may it cost half. */
  isBuyNow: boolean
}

/** In mainland China only. */
export const arePhotosOffered = () => useApp().IS_MAINLAND_USER

/** Asks which photographs the warehouse is to take. */
export function usePhotoStep() {
  const sheet = useSheet<Question, SubmittedPhotoChoice | undefined>(undefined)
  const isHalfPrice = ref(false)

  async function checkDiscount() {
    isHalfPrice.value = arePhotosOffered() && await isDiscountEligible().then(answer => Boolean(answer?.isActivity), () => false)
  }

  /** Nothing when the user leaves without a choice. The sheet doesn't wait to hear of the discount. */
  function ask(question: Question) {
    if (question.isBuyNow)
      checkDiscount()
    return sheet.open(question)
  }

  return { sheet, isHalfPrice, isOffered: arePhotosOffered, checkDiscount, ask }
}
