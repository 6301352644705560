import type { Change } from './change'
import { defineStore } from 'pinia'
import { apply } from './change'

const start = () => ({
  /** The phone shows the client's notices. */
  status: false,
  /** The user is to be asked to allow them. */
  isShowAuthDialog: false,
  /** When that question was last closed in this run, in milliseconds. */
  lastShowAuthDIalogTime: 0,
})

export const useNotice = defineStore('notice', {
  state: start,

  persist: { Zorvik_vuex_notice: ['status', 'isShowAuthDialog'] },

  actions: {
    setData(change: Change<ReturnType<typeof start>>) {
      apply(change, this.$state)
    },
  },
})
