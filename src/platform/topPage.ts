type Page = Page.PageInstance & { $page?: { fullPath?: string, options?: Record<string, string> } }

/** The page in front; nothing before the first one has opened. */
const front = () => getCurrentPages().slice(-1)[0] as Page | undefined

/** Call it when the work begins: what it gives tells later whether the user is still on that page, wherever he has been with his phone. */
export function notePage(): () => boolean {
  const page = front()
  return () => front() === page
}

/** The address of the page in front, without a leading slash. */
export const topPage = () => front()?.route ?? ''

/** What the address of the page in front said after its "?". */
export const topPageOptions = () => front()?.$page?.options ?? {}

/** The whole address of the page that a way back leads to. */
export const addressBelow = () => (getCurrentPages().at(-2) as Page | undefined)?.$page?.fullPath ?? ''
