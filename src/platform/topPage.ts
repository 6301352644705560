type Page = Page.PageInstance & { $page?: { options?: Record<string, string> } }

/** The page in front; nothing before the first one has opened. */
const front = () => getCurrentPages().slice(-1)[0] as Page | undefined

/** The address of the page in front, without a leading slash. */
export const topPage = () => front()?.route ?? ''

/** What the address of the page in front said after its "?". */
export const topPageOptions = () => front()?.$page?.options ?? {}
