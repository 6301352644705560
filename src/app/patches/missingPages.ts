import { homePage } from '@/config/pages'

const operations = ['navigateTo', 'redirectTo', 'reLaunch', 'switchTab']
const isMissingPage = (error: string) => /(?:page|route|tabbar).*(?:not found|not exist|不存在|未找到)/i.test(error)

/** Opens the home page for someone who asked for a page that isn't there; not when that was the home page. */
export function openHomeInsteadOf(url: string) {
  if (!['', '/', homePage].includes(url))
    uni.reLaunch({ url: homePage })
}

const interceptor = {
  complete({ errMsg }: { errMsg: string }, { url }: { url?: string }) {
    if (isMissingPage(errMsg))
      openHomeInsteadOf(url ?? '')
  },
}

/**
 * Has every navigation to a missing page end on the home page, after the caller heard of the failure.
 * An interceptor reaches all callers; in the browser build they don't go through the `uni` object.
 */
export function sendMissingPagesHome() {
  for (const operation of operations)
    uni.addInterceptor(operation, interceptor as UniNamespace.InterceptorOptions)
}
