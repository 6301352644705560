/*
 * Gathers the names of the tags that templates may use unimported: a fixed list for the framework,
 * and what lies on disk for the widgets.
 */
import { existsSync, readdirSync } from 'node:fs'

const framework = `view scroll-view swiper swiper-item movable-area movable-view cover-view cover-image icon text rich-text progress button
  checkbox checkbox-group editor form input label picker picker-view picker-view-column radio radio-group slider switch textarea
  navigator image video map canvas web-view page-meta navigation-bar`.split(/\s+/)

const inRoot = path => new URL(`../../${path}`, import.meta.url)
/**
 * A folder counts only if it holds a component of its own name, as in `app-icon/app-icon.vue`.
 */
const widgetsIn = folder => readdirSync(inRoot(folder)).filter(tag => existsSync(inRoot(`${folder}/${tag}/${tag}.vue`)))

/** The tags that a template may use without importing them (see `easycom` in pages.json). */
export const knownTags = [...framework, ...['src/components', 'node_modules/@dcloudio/uni-ui/lib'].flatMap(widgetsIn)]
