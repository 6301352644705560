// Phones show this page in a web view whose own page failed to load; the manifest names it.

const chinese = { title: '出错了', back: '返回', home: '回到首页' }
const english = { title: 'Error', back: 'Back', home: 'Back Home' }
const forwardingHint = '页面加载错误，请前往设置页切换转运线路再进行尝试'

let isForwardingPage = false

// In place of a stranger's page there is no runtime: then the client's title bar leads away, and these buttons couldn't.
if (/^zh/i.test(navigator.language))
  document.title = chinese.title

const element = id => document.getElementById(id)

function whenParsed(work) {
  if (document.readyState === 'loading')
    document.addEventListener('DOMContentLoaded', work)
  else
    work()
}

/** Has the client's logic make a call of the framework. */
function invoke(name, arg) {
  const { webview } = window.plus
  const args = { data: { name, arg, options: { timestamp: Date.now() } }, webviewIds: [webview.currentWebview().id] }
  webview.postMessageToUniNView({ type: 'WEB_INVOKE_APPSERVICE', args }, '__uniapp__service')
}

const goBack = () => invoke('navigateBack', { delta: 1 })
const goHome = () => invoke('switchTab', { url: '/pages/index/index' })

function start() {
  const { key, storage } = window.plus
  key.addEventListener('backbutton', goBack)
  const texts = storage.getItem('plusWebviewLang') === 'chs' ? chinese : english
  document.title = isForwardingPage ? forwardingHint : texts.title
  whenParsed(() => {
    element('back').textContent = texts.back
    element('home').textContent = texts.home
    element('ways').hidden = false
  })
}

// The runtime tells by this event which address failed.
document.addEventListener('error', ({ url = '' }) => whenParsed(() => {
  isForwardingPage = /crm|transit|transfer|pages\/package\/package/i.test(url)
  element('message').textContent = isForwardingPage ? forwardingHint : url
  if (isForwardingPage)
    document.title = forwardingHint
}))

whenParsed(() => {
  element('back').addEventListener('click', goBack)
  element('home').addEventListener('click', goHome)
})

if (window.plus)
  start()
else
  document.addEventListener('plusready', start)
