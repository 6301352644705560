export interface Variant {
  /** It stands on the pages of the search itself, which look for links and ids by their own rules. */
  isOfSearch?: boolean
  /** It stands where a site is entered: nothing is translated there, and the search opens on top of the page. */
  isSiteEntrance?: boolean
  /** It stands in the self-operated mall, from where photos are searched on Mercari and nine digits are no id. */
  isOfMall?: boolean
}

export const variants = {
  search: { isOfSearch: true },
  category: { isSiteEntrance: true },
  list: {},
  mall: { isOfMall: true },
} satisfies Record<string, Variant>
