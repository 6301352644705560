/*
 * Turns the address query into the spec of the feedback form. One flag, read from the query once,
 * picks the ticket tag, the kind text, the consult types and the condition of the product ID. The
 * chosen consult type isn't read here: it acts only through the conditions on the fields, so the
 * spec is the same whichever type is chosen.
 */
import type { Form } from './spec'
import { Mark } from '@/domain/tickets/form'
import { feedbackOptions, optimizeOptions } from '@/domain/tickets/options'
import { $t } from '@/locale'
import { consult, needed, simplifiedTexts } from './spec'

/** A complaint when the address says `type=feedback`, else a suggestion. */
export const feedbackForm: Form = ({ query }) => {
  // A missing or different `type` counts as a suggestion. The product ID is then asked for type 2,
  // in a complaint for types 3 and 4, and is optional in both.
  const isComplaint = query.type === 'feedback'
  // Still a condition on the consult type: it holds for types 1 to 4. The detail is required under
  // it, the screenshots are only shown.
  const always = consult(1, 2, 3, 4)
  return {
    echatTag: isComplaint ? 'job_feedback' : 'job_suggest',
    texts: {
      title: $t('service.suggestionAndFeedback'),
      basics: $t('order_details.basicInformation'),
      kindLabel: $t('service.workOrderType'),
      kind: $t(isComplaint ? 'service.problemFeedback' : 'service.optimizationSuggestions'),
      member: $t('user.userId'),
      section: $t('service.workOrderContent'),
      consultLabel: $t('service.workOrderContent'),
      consultSheet: $t('service.feedbackType'),
      pictureTip: $t('service.uploadTips'),
      tipTitle: simplifiedTexts.tipTitle,
      submit: $t('bindPhone.submit'),
    },
    consultTypes: isComplaint ? feedbackOptions : optimizeOptions,
    fields: [
      {
        key: 'productId',
        control: 'text',
        title: $t('service.productId'),
        label: $t('common.commodityId'),
        placeholder: $t('service.plsEnterProductID'),
        isField: Mark.both,
        show: isComplaint ? consult(3, 4) : consult(2),
      },
      {
        key: 'questionDetail',
        control: 'longText',
        title: $t('service.specificDescriptionOfFeedback'),
        placeholder: $t('service.questionDetailPlh'),
        isField: Mark.both,
        ...needed(always),
      },
      { key: 'attachmentsList', control: 'image', title: $t('service.relatedScreenshots'), isField: Mark.described, show: always },
    ],
    layout: { section: ['productId', 'questionDetail'], cards: ['attachmentsList'] },
    answers: {},
    onConsultType: { history: 'reload' },
  }
}
