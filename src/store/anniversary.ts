import { defineStore } from 'pinia'
import { getAnniversaryInfo } from '@/api/configuration'
import { sharedCall } from '@/utils/sharedCall'

const call = sharedCall(getAnniversaryInfo)

export const useAnniversary = defineStore('anniversary', {
  state: () => ({
    /** 1 while the anniversary is celebrated; null until it is known. */
    progressStatus: null as number | null,
  }),

  getters: {
    isAnniversaryActive: ({ progressStatus }) => progressStatus === 1,
  },

  actions: {
    /** Asks the service once in a run, and again with `force`. */
    async fetchAnniversaryInfo(force = false) {
      if (force || this.progressStatus === null)
        await call.make(({ progressStatus }) => this.progressStatus = Number(progressStatus), { anew: force })
      return this.$state
    },
  },
})
