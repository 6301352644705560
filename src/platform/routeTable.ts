/** The framework's table of pages, on both targets. In browsers the first page is "/" and has its address as an alias. */
declare const __uniRoutes: { path: string, alias?: string }[]

export const allPages = () => __uniRoutes.map(({ path, alias }) => alias ?? path)

/** Whether the client has a page at this path. */
export const isPage = (path: string) => __uniRoutes.some(route => route.path === path || route.alias === path)
