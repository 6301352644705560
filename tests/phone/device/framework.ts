import process from 'node:process'
import vm from 'node:vm'
import { buildSync } from 'esbuild'

const packages = './node_modules/@dcloudio'

/** On a device the native shell holds the framework, and joins it to Vue like this. */
const entry = `
  import * as Vue from 'vue'
  import { initApp } from '${packages}/uni-app-plus/dist/uni.vue.js'
  import runtime from '${packages}/uni-app-plus/dist/uni.runtime.esm.js'

  function createVueApp(root) {
    const app = Vue.createApp(root)
    initApp(app)
    const { mount } = app
    app.mount = at => runtime.__registerApp(mount(at))
    return app
  }
  Object.assign(globalThis, runtime, { Vue: { ...Vue, createVueApp } })
`

function bundle() {
  const { outputFiles: [{ text }] } = buildSync({
    stdin: { contents: entry, resolveDir: process.cwd() },
    bundle: true,
    write: false,
    format: 'iife',
    logLevel: 'error',
    alias: { vue: `${packages}/uni-app-vue/dist/vue.runtime.esm.prod.js` },
    define: {
      'process.env.NODE_ENV': '"production"',
      'global': 'globalThis',
      '__VUE_OPTIONS_API__': 'true',
      '__VUE_PROD_DEVTOOLS__': 'false',
      '__VUE_PROD_HYDRATION_MISMATCH_DETAILS__': 'false',
    },
  })
  return new vm.Script(text, { filename: 'framework.js' })
}

let script: vm.Script | undefined

/** The framework's own runtime for phones, which isn't part of the package. */
export const frameworkScript = () => script ??= bundle()
