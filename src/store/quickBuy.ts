import type { QuickBuyConfig } from '@/api/quickBuy'
import { defineStore } from 'pinia'
import { getUserQuickBuyConfig } from '@/api/quickBuy'
import { getToken } from '@/request/login'
import { sharedCall } from '@/utils/sharedCall'
import { useSetting } from './setting'

const call = sharedCall(getUserQuickBuyConfig)

/** How the user buys at once, without the page that confirms an order. */
export const useQuickBuy = defineStore('quickBuy', {
  state: () => ({ config: null as QuickBuyConfig | null }),

  persist: { QUICK_BUY_CONFIG: 'config' },

  getters: {
    loaded: ({ config }) => config !== null,
    isEnabled: ({ config }) => useSetting().quickBuySwitch && Boolean(config?.enabled),
  },

  actions: {
    /** Null for a guest. */
    async getConfig(): Promise<QuickBuyConfig | null> {
      if (!this.config)
        await this.load()
      return this.config
    },
    /** For the next one who needs it, who then needn't wait. */
    preloadConfig() {
      this.getConfig().catch(error => console.warn('[Store] 预加载配置失败:', error))
    },
    /** What is known holds until the service's word has come. */
    async refreshConfig() {
      call.drop()
      await this.load()
      return this.config
    },
    /** Takes over what the user has just changed at the service. */
    async changeConfig(changed: Partial<QuickBuyConfig>) {
      if (this.config)
        this.config = { ...this.config, ...changed }
      await this.refreshConfig().catch(console.error)
    },
    async load() {
      if (!getToken())
        return
      await call.make((config) => {
        if (!config)
          throw new Error('获取配置失败：响应数据为空')
        this.config = config
      })
    },
    clearConfig() {
      call.drop()
      this.config = null
    },
  },
})
