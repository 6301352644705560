export type CartTab = 'DIYPicking' | 'shopForYou'

/** Where the cart sent the user: to a line's product, or to the order confirmation. */
export type Errand = 'goods' | 'checkout'

export interface Absence {
  /** The tab that was shown. */
  tab: CartTab
  /** The tab that whoever opens the cart asks for. Who comes back to it asks for none. */
  wish?: CartTab
  /** The shown tab has been loaded for this user. */
  isLoaded: boolean
  errand?: Errand
  /** Other pages have put something into the cart, or ordered something of it. */
  hasChanged: boolean
}

/** `compare` loads too, but leaves the list where it is unless lines or quantities differ. */
export type ShowWork = 'load' | 'loadFromTop' | 'refreshLine' | 'compare' | 'nothing'

/** What the cart does when it comes into sight. */
export function planShow({ tab, wish, isLoaded, errand, hasChanged }: Absence): { tab: CartTab, work: ShowWork } {
  if (!isLoaded || (wish && wish !== tab))
    return { tab: wish ?? tab, work: 'load' }
  if (hasChanged)
    return { tab, work: 'loadFromTop' }
  const works = { goods: 'refreshLine', checkout: 'nothing' } as const
  return { tab, work: wish || !errand ? 'compare' : works[errand] }
}
