import type { GuidePage, GuidePageConfig, Place } from '@/domain/guide/guide'
import { defineStore } from 'pinia'
import { newGuide, triggerNewGuide } from '@/api/guide'
import { completionCodes, guidePages, isGuideConfig, placeHighlights, startGuides, withMeasured } from '@/domain/guide/guide'
import { useApp } from './app'

/** What newcomers are shown of each page, and how far they are. */
export const useGuide = defineStore('guide', {
  state: () => ({ guideConfig: startGuides() }),

  actions: {
    async getAllGuideConfig() {
      const { isLogin, token } = useApp()
      const answer = isLogin && await newGuide()
      if (!answer || useApp().token !== token)
        return
      // The service may send the guides themselves; a page that it leaves out has none to show.
      if (isGuideConfig(answer)) {
        for (const [page, guide] of Object.entries({ ...startGuides(), ...answer }) as [GuidePage, GuidePageConfig][])
          this.guideConfig[page] = withMeasured(guide, this.guideConfig[page])
        return
      }
      for (const [id, completed] of Object.entries(answer)) {
        const page = guidePages[id]
        const guide = page && this.guideConfig[page]
        // What its page has measured stays, and so does the step of a guide that is under way.
        if (guide)
          Object.assign(guide, { completed: Boolean(completed), currentStep: guide.completed ? 0 : guide.currentStep })
      }
    },
    updateGuideStep({ pageKey, stepIndex }: { pageKey: GuidePage, stepIndex: number }) {
      this.guideConfig[pageKey].currentStep = stepIndex
    },
    /** Tells where the targets of a step are; with an empty list, that nobody knows. */
    updateHighlights({ pageKey, stepIndex, highlights }: { pageKey: GuidePage, stepIndex: number, highlights: Place[] }) {
      const step = this.guideConfig[pageKey].steps[stepIndex]
      if (step)
        step.highlights = placeHighlights(step.highlights, highlights)
    },
    /** Tells the service that the user saw a guide, or a step of it; `isUpdate` ends the guide here too. */
    completeGuide({ payload, isUpdate }: { payload: GuidePage | { pageKey: GuidePage, stepType?: string }, isUpdate: boolean }) {
      const { pageKey, stepType }: { pageKey: GuidePage, stepType?: string } = typeof payload === 'string' ? { pageKey: payload } : payload
      if (isUpdate)
        this.guideConfig[pageKey].completed = true
      triggerNewGuide(stepType ?? completionCodes[pageKey][0]).catch(() => {})
    },
  },
})
