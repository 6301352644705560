import { makeMouseAFinger } from './pcMouse.js'

const { clientIpScript, analyticsId } = window.settings
const frame = document.getElementById('iframe')
/** The web build, which has its routes in the fragment. */
const client = new URL('../../', location.href).href
const hasRoute = () => location.hash.startsWith('#/')

function describePage() {
  const sentence = 'Brisoma是Quorvel转运旗下的日本代购商城，煤炉、雅虎日拍、乐天、骏河屋、Animate等商品原价代购，购买转运一站式服务'
  document.title = sentence
  document.querySelector('meta[name=description]').content = sentence
  document.querySelector('meta[name=keywords]').content = 'Brisoma,Quorvel,日本代购,日本转运,煤炉代购,雅虎代拍,乐天代购,骏河屋代购,Animate代购'
}

const loadScript = (src, onload) => document.head.append(Object.assign(document.createElement('script'), { src, onload }))

function keepClientIp() {
  if (window.returnCitySN)
    localStorage.setItem('Ip', window.returnCitySN.cip)
}

function startAnalytics() {
  window.dataLayer ??= []
  window.gtag = function () {
    // eslint-disable-next-line prefer-rest-params -- the tag takes only these for commands
    window.dataLayer.push(arguments)
  }
  window.gtag('js', new Date())
  window.gtag('config', analyticsId)
  loadScript(`https://www.googletagmanager.com/gtag/js?id=${analyticsId}`)
}

function showTime() {
  document.querySelector('.time').textContent = new Date().toTimeString().slice(0, 5)
}

function parseUrl(text) {
  try {
    return new URL(text)
  }
  catch {}
}

/** Another site that links here must not appear under our address, nor the shell inside itself. */
function firstAddress() {
  if (hasRoute())
    return client + location.search + location.hash
  const referrer = parseUrl(document.referrer)
  return referrer?.origin === location.origin && referrer.pathname !== location.pathname ? referrer.href : client
}

/** Nothing while the frame shows another site, or hasn't loaded. */
function framedRoute() {
  try {
    const { origin, hash } = frame.contentWindow.location
    return origin === location.origin ? hash || '#/' : undefined
  }
  catch {}
}

let mirrored = ''

function mirrorRoute() {
  const route = framedRoute()
  if (!route || route === mirrored)
    return
  history.replaceState(null, '', location.pathname + route)
  mirrored = route
}

function followFragment() {
  if (hasRoute() && framedRoute() !== location.hash)
    frame.contentWindow.location.replace(client + location.hash)
}

/** The login page sends the address of a login provider, which refuses to be framed. */
function followMessage({ origin, data }) {
  if (origin !== location.origin)
    return
  const url = typeof data === 'string' ? parseUrl(data) : undefined
  if (url?.protocol === 'http:' || url?.protocol === 'https:')
    location.href = url.href
  else
    console.log('无效URL:', data)
}

if (window.lang === 'chs')
  describePage()
if (clientIpScript)
  loadScript(clientIpScript, keepClientIp)
if (analyticsId)
  startAnalytics()

frame.addEventListener('load', () => frame.contentDocument && makeMouseAFinger(frame.contentWindow))
frame.src = firstAddress()

showTime()
setInterval(showTime, 60_000)
setInterval(mirrorRoute, 300)
addEventListener('hashchange', followFragment)
addEventListener('message', followMessage)
