import type { Plugin } from 'vite'
import process from 'node:process'

/** Where the page of shared widgets opens; its file stands there too. */
export const galleryAddress = 'app/gallery/index'

/** Adds the page to the table of addresses while developing, and for `npm run look`. Released builds don't know it. */
export const gallery = (): Plugin => ({
  name: 'gallery',
  enforce: 'pre',
  apply: (_, { command }) => command === 'serve' || process.env.BRISOMA_GALLERY === 'yes',
  transform(code, id) {
    if (!id.endsWith('pages-json-js'))
      return
    const table = JSON.parse(code)
    table.pages.push({ path: galleryAddress, style: { navigationBarTitleText: 'Widgets', navigationStyle: 'custom' } })
    return { code: JSON.stringify(table), map: null }
  },
})
