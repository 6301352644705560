import type { Plugin } from 'vite'
import process from 'node:process'
import { fileURLToPath } from 'node:url'
import uniModule from '@dcloudio/vite-plugin-uni'
import { defineConfig } from 'vite'
import { gallery } from './tools/gallery'
import { drawIcons } from './tools/icons'
import { keptScroll } from './tools/keptScroll'
import { draftPages, onlyPages } from './tools/pages'
import { readDeveloperSettings, readLoginSettings, readSettings } from './tools/settings'
import { splitSignKey } from './tools/signTables'
import { texts } from './tools/texts'

// A CommonJS module: its factory stands one level deeper here.
const uni = (uniModule as unknown as { default: typeof uniModule }).default ?? uniModule

const isPhone = process.env.UNI_PLATFORM === 'app'
const sandbox = process.env.BRISOMA_SANDBOX
const draft = draftPages()

/** Phones must have all code in one file. Browsers get it so too: a start in hundreds of files costs them a third more work. */
const inOneFile: Plugin = {
  name: 'in-one-file',
  outputOptions: options => ({ ...options, inlineDynamicImports: true, manualChunks: undefined }),
}

export default defineConfig({
  plugins: [gallery(), draft && onlyPages(draft), uni(), texts(), inOneFile, !isPhone && keptScroll],
  define: {
    /** Which side of the platform layer is built; the other one is dropped. */
    __PHONE__: JSON.stringify(isPhone),
    /** Where the client finds the stand-in service: at its own address, at a host, or (empty) not at all, as in released builds. */
    __SANDBOX__: JSON.stringify(isPhone ? process.env.BRISOMA_SANDBOX_HOST ?? '' : 'same origin'),
    __LOGIN_SETTINGS__: JSON.stringify(readLoginSettings(isPhone)),
    __DEVELOPER__: JSON.stringify(readDeveloperSettings()),
    __ICONS__: JSON.stringify(drawIcons()),
    __SIGN_KEY_TABLES__: JSON.stringify(splitSignKey(readSettings().BRISOMA_SIGN_KEY)),
  },
  resolve: {
    alias: { '@': fileURLToPath(new URL('src', import.meta.url)) },
  },
  build: {
    reportCompressedSize: false,
    // The oldest phones, as in the manifest. Android runs the logic in an engine of its own, which may be older than its views.
    ...(isPhone && { target: 'es2017', cssTarget: ['chrome84', 'ios14.5'] }),
    // Browsers are for development and tests, and those are new.
    ...(!isPhone && { target: 'es2022' }),
    ...(draft && { minify: false }),
    assetsInlineLimit: 2048,
  },
  server: {
    // While developing, the stand-in service runs in a process of its own that restarts on change.
    proxy: sandbox ? { '^//?(api|mp|pictures|public|web|stat)/': { target: sandbox } } : undefined,
  },
})
