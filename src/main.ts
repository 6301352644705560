import { createPinia } from 'pinia'
import { createSSRApp } from 'vue'
import App from './App.vue'
import { prepare } from './app/start'
import { uigo } from './composables/uigo'
import { request } from './request'

export function createApp() {
  prepare()
  const app = createSSRApp(App)
  app.use(createPinia())
  app.config.globalProperties.uigo = uigo
  app.config.globalProperties.request = request
  return { app }
}
