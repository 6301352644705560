import { createPinia } from 'pinia'
import { createSSRApp } from 'vue'
import App from './App.vue'
import { connect, prepare } from './app/start'
import { uigo } from './composables/uigo'
import { $t } from './locale'
import { request } from './request'
import { persistence } from './store/persistence'
import { developerRecords } from './tracking/records'

export function createApp() {
  prepare()
  const app = createSSRApp(App)
  app.use(createPinia().use(persistence))
  connect()
  app.config.globalProperties.$t = $t
  app.config.globalProperties.uigo = uigo
  app.config.globalProperties.request = request
  app.use(developerRecords)
  return { app }
}
