import type { Query } from '@/platform/pageQuery'
import { decodeQuery } from '@/platform/pageQuery'

interface Page { $: { attrs: { __pageQuery?: Query }, inheritAttrs?: boolean } }

/** For `app.mixin`: decodes the values of a page's address on phones too, before the page hears of them. */
export const decodedQueries = {
  beforeCreate(this: Page) {
    const { __pageQuery: query } = this.$.attrs
    if (query)
      decodeQuery(query)
  },
}

/** For `app.mixin`: browsers hand a page its query as attributes, which would become the `title` or `tab` of its `app-page`. */
export const containedQueries = {
  beforeCreate(this: Page) {
    if (this.$.attrs.__pageQuery)
      this.$.inheritAttrs = false
  },
}
