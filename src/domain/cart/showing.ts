export type CartTab = 'DIYPicking' | 'shopForYou'

/** Where the cart sent the user: to a line's product, to edit a help-buy line, or to the order confirmation. */
export type Errand = 'goods' | 'editing' | 'checkout'

export interface Absence {
  /** The tab that was shown. */
  tab: CartTab
  /** The tab that other pages ask for. */
  wantedTab: CartTab
  /** It has been loaded for this user. */
  isLoaded: boolean
  errand?: Errand
  hasOrdered: boolean
}

/** `compare` loads too, but leaves the list where it is unless lines or quantities differ. */
export type ShowWork = 'load' | 'loadFromTop' | 'refreshLine' | 'compare' | 'nothing'

/** What the cart does when it comes into sight. */
export function planShow({ tab, wantedTab, isLoaded, errand, hasOrdered }: Absence): { tab: CartTab, work: ShowWork } {
  if (!errand && wantedTab !== tab)
    return { tab: wantedTab, work: 'load' }
  if (!isLoaded || hasOrdered)
    return { tab, work: 'load' }
  const works = { goods: 'refreshLine', editing: 'loadFromTop', checkout: 'nothing' } as const
  return { tab, work: errand ? works[errand] : 'compare' }
}
