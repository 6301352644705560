import { getStorageSync } from '@/config/storage'

/** Consoles that a developer can have drawn over the pages of a phone. A build runs only when it still is what it was. */
const consoles = [
  {
    flag: 'devTools_webConsole',
    address: 'https://img.brisoma.example/mp/js/eruda-3.4.3.js',
    integrity: 'sha384-weDBY9jeIj4NqaiZF9f6PMAMMY4lIu+0CAI+TjBIE73RctCQOxDoEHltYnstRszI',
    start: 'eruda.init()',
  },
  {
    flag: 'devTools_otherWebConsole',
    address: 'https://img.brisoma.example/mp/js/vconsole-3.15.1.min.js',
    integrity: 'sha384-XBaXkO24GFHDdwfHdBF1YzWHG0GTdozumNQq/LXxfFP5Lgzhdx0INxn9BH+UyaR2',
    start: 'new VConsole()',
  },
] as const

const injection = ({ flag, address, integrity, start }: typeof consoles[number]) => `
  if (!window.${flag}) {
    window.${flag} = true
    const script = document.createElement('script')
    Object.assign(script, { src: '${address}', integrity: '${integrity}', crossOrigin: 'anonymous', onload: () => ${start} })
    document.body.append(script)
  }`

/** Puts the consoles that are switched on into the web view that draws a page. */
export function injectWebConsoles(page: { $getAppWebview?: () => PlusWebviewWebviewObject }) {
  for (const tool of consoles) {
    if (getStorageSync(tool.flag) !== 'yes')
      continue
    try {
      page.$getAppWebview?.().evalJS(injection(tool))
    }
    catch (error) {
      console.log(`${tool.flag} error`, error)
    }
  }
}
