import { defineStore } from 'pinia'

export const UNDER_MAINTENANCE = 2

/** Which of the service's environments the client is on: 1, 3, or none while it is being moved. */
export const useEnvironment = defineStore('environment', {
  state: () => ({ appEnv: 3 }),

  actions: {
    SET_APP_ENV(code: number) {
      this.appEnv = code
      if (code === UNDER_MAINTENANCE)
        uni.redirectTo({ url: '/subPackages/pagesOther/maintenance/index' })
    },
  },
})
