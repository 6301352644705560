/** A link that the service configures: banners, menus, floats, pop-ups. Their other fields stand beside these. */
export interface LinkEntry {
  /** A page of the client, an address of the web mall, or any scheme that the phone opens; see `jumpType`. */
  url?: string
  link?: string
  pic?: string
  /** "platform" when absent. */
  jumpType?: 'embed' | 'platform' | 'external' | ''
  loginRequired?: boolean | number | string
  /** Start and end, in milliseconds or as date texts; a list, or the JSON text of one. */
  showTime?: (number | string)[] | string
  /** The lowest version code that shows it. */
  minVersion?: number | string
  /** "APP" is this client; a list, the JSON text of one, or names joined by commas. */
  channels?: string[] | string
  /** In the web mall: leave out the navigation bar. */
  showAppNavBar?: boolean
}
