import type { Page } from '@playwright/test'
import type { App } from 'vue'
import type { Target } from '@/composables/navigation/uigo'

/** Opens a page as a screen of the running client would. */
export const go = (page: Page, target: Target) => page.evaluate((target) => {
  const { __vue_app__: app } = document.querySelector('#app') as unknown as { __vue_app__: App }
  app.config.globalProperties.uigo(target)
}, target)
