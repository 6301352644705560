/*
 * Builds the app in a fixed order: prepare() runs before the app exists, connect() once the store
 * is installed, and the mixins and globals follow. The import without a name is there for its
 * effects, which happen before createApp can be called.
 */
import { createPinia } from 'pinia'
import { createSSRApp } from 'vue'
import App from './App.vue'
import { launchScreenCloser } from './app/opening'
import { pageReports } from './app/pageReports'
import { containedQueries, decodedQueries } from './app/patches/pageQueries'
import { connect, prepare } from './app/start'
import { firstPictureTeller } from './app/steps'
import { uigo } from './composables/navigation/uigo'
import { devToolsConfig } from './config/devTools'
import { $t } from './locale'
import { request } from './request'
import { persistence } from './store/persistence'
import { pointReport } from './tracking/pointReport'
import { Order } from './tracking/purchase/orderHandOff'
import { developerRecords } from './tracking/records'
import './app/patches/oldPhones'

export function createApp() {
  prepare()
  const app = createSSRApp(App)
  // Pinia applies a plugin only to stores created after it was added, so persistence goes in
  // before the app gets its store.
  app.use(createPinia().use(persistence))
  connect()
  app.mixin(pageReports)
  app.mixin(firstPictureTeller)
  app.mixin(launchScreenCloser)
  // One of the two query mixins is installed, never both.
  app.mixin(__PHONE__ ? decodedQueries : containedQueries)
  // Globals of the instance, so that templates reach them without an import.
  app.config.globalProperties.$t = $t
  app.config.globalProperties.uigo = uigo
  app.config.globalProperties.request = request
  app.config.globalProperties.$Order = Order
  pointReport.init(app)
  app.use(developerRecords, devToolsConfig)
  return { app }
}
