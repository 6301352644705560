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

/** Asks which photographs the warehouse is to take. That is offered in mainland China only. */
export function usePhotoStep() {
  const sheet = useSheet<Question, SubmittedPhotoChoice | undefined>(undefined)
  const isHalfPrice = ref(false)
  const isOffered = () => useApp().IS_MAINLAND_USER

  async function checkDiscount() {
    isHalfPrice.value = isOffered() && await isDiscountEligible().then(answer => Boolean(answer?.isActivity), () => false)
  }

  /** Nothing when the user leaves without a choice. The sheet doesn't wait to hear of the discount. */
  function ask(question: Question) {
    if (question.isBuyNow)
      checkDiscount()
    return sheet.open(question)
  }

  return { sheet, isHalfPrice, isOffered, checkDiscount, ask }
}
