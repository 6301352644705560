export type CartTab = 'DIYPicking' | 'shopForYou'

/** Where the cart sent the user: to a line's product, or to the order confirmation. */
export type Errand = 'goods' | 'checkout'

export interface Absence {
  /** The tab that was shown. */
  tab: CartTab
  /** The tab that whoever opens the cart asks for. Who comes back to it asks for none. */
  wish?: CartTab
  /** It has been loaded for this user, and no other page has changed the cart since. */
  isLoaded: boolean
  errand?: Errand
}

/** `load` shows the list from its top; `refreshLine` and `compare` leave it where it is, unless lines or quantities differ. */
export type ShowWork = 'load' | 'refreshLine' | 'compare' | 'nothing'

/** What the cart does when it comes into sight. */
export function planShow({ tab, wish, isLoaded, errand }: Absence): { tab: CartTab, work: ShowWork } {
  if (!isLoaded || (wish && wish !== tab))
    return { tab: wish ?? tab, work: 'load' }
  const works = { goods: 'refreshLine', checkout: 'nothing' } as const
  return { tab, work: wish || !errand ? 'compare' : works[errand] }
}
