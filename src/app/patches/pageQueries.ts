import { decoded } from '@/utils/address'

interface Page { $: { attrs: { __pageQuery?: Record<string, string> } } }

/**
 * For `app.mixin`: phones give a page the values of its address as they stand there, while browsers decode them.
 * This decodes them on phones too, before the page hears of them.
 */
export const decodedQueries = {
  beforeCreate(this: Page) {
    const { __pageQuery: query } = this.$.attrs
    for (const name in query)
      query[name] = decoded(query[name])
  },
}
