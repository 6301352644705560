import type { Bridge, Operation } from './appSide'
import { requestCustomPermission } from '@/composables/device/permission'
import { savePictureData } from '@/platform/album'
import { getAppInterfaces, getNativeRuntime } from '@/platform/appInterfaces'
import { gotoSystemSetting, isAlbumForbidden } from '@/platform/permission'
import { isRecord } from '@/utils/isRecord'
import { pictureOperations } from './savePicture'

// The dialogs here are the framework's: those of the kit would lie beneath the web page.

const messageOf = (error: unknown) => error instanceof Error ? error.message : String(error)

function callInterface(name: string, options?: object) {
  const method = getAppInterfaces()[name]
  if (!method)
    throw new Error(`${name} is not a function`)
  return options ? method(options) : method()
}

async function savePicture(data: string) {
  try {
    await savePictureData(data)
  }
  catch (error) {
    if (await isAlbumForbidden(messageOf(error)))
      uni.showModal({ title: '提示', content: '需要您授权保存图片到相册', confirmText: '去设置', success: ({ confirm }) => confirm && gotoSystemSetting() })
    throw error
  }
}

const callAppMethod: Operation = ({ type, data, callback }) => {
  if (!isRecord(data) || !data.function || !isRecord(data.params))
    return uni.showModal({ title: '调用错误', content: `${type}缺少必要的data，data中必须包含function和params`, showCancel: false })
  const answer = (type: 'success' | 'fail') => (data: unknown) => callback({ type, data })
  try {
    callInterface(String(data.function), { ...data.params, success: answer('success'), fail: answer('fail') })
  }
  catch (error) {
    answer('fail')(`${type}执行错误：${messageOf(error)}`)
  }
}

/** What the house's own web pages can ask of the client. `getPage` gives what their expressions know as `that`. */
export const createWebviewEvent = (getPage: () => object): Record<string, Operation> => ({
  ...pictureOperations(savePicture),
  callAppMethod,
  async checkPermission({ data, callback }) {
    const isOk = await requestCustomPermission(isRecord(data) && data.type === 'camera' ? 'camera' : 'album', { mayBeCovered: true })
    callback({ isOk, code: isOk ? 200 : 500 })
  },
  ping: ({ callback }) => callback(Date.now()),
  test({ data, callback }) {
    console.log('[hybrid] test:', data)
    callback(`yes:${new Date().toLocaleString()}`)
  },
  runJS({ data, callback }) {
    try {
      // eslint-disable-next-line no-new-func -- running the page's script is the job; only pages that `isBridgeAllowed` get here
      const run = new Function('that', 'uni', 'plus', `return ${decodeURIComponent(String(data))}`)
      callback(run(getPage(), getAppInterfaces(), getNativeRuntime()))
    }
    catch (error) {
      callback(`runJS执行错误：${messageOf(error)}`)
    }
  },
})

/** The events of web pages that the client listens to. */
export function appH5HooksInit({ $wvOn, $wvEmit }: Bridge, lockGestureBack: () => void) {
  $wvOn('ping', () => $wvEmit('ping_callback', { t: Date.now(), msg: '来自APP的消息' }))
  // eslint-disable-next-line no-eval -- as `runJS`
  $wvOn('eval', script => $wvEmit('js_run_callback', (0, eval)(String(script))))
  $wvOn('lockGestureBack', lockGestureBack)
  $wvOn('callAppApi', name => callInterface(String(name)))
}
