import type { Query } from '@/platform/pageQuery'
import { decodeQuery } from '@/platform/pageQuery'

interface Page { $: { attrs: { __pageQuery?: Query } } }

/** For `app.mixin`: decodes the values of a page's address on phones too, before the page hears of them. */
export const decodedQueries = {
  beforeCreate(this: Page) {
    const { __pageQuery: query } = this.$.attrs
    if (query)
      decodeQuery(query)
  },
}
