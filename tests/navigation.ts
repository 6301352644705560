import { vi } from 'vitest'

type Call = [operation: string, options?: unknown]

const operations = ['navigateTo', 'navigateBack', 'redirectTo', 'reLaunch', 'switchTab', 'showModal', 'showToast', 'showLoading', 'hideLoading', 'makePhoneCall', 'setClipboardData']

/** For unit tests: what the framework is asked to open or show, as one list. `route` is the page in front. */
export function watchNavigation(route = 'pages/index/index', options: Record<string, string> = {}): Call[] {
  const calls: Call[] = []
  const answers: Record<string, unknown> = { showModal: { confirm: false } }
  vi.stubGlobal('getCurrentPages', () => [{ route, $page: { options } }])
  vi.stubGlobal('uni', {
    ...uni,
    ...Object.fromEntries(operations.map(name => [name, async (options?: { url?: string }) => {
      calls.push([name, options?.url ?? options])
      return answers[name]
    }])),
  })
  return calls
}
