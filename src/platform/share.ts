import { WEIXIN_MINI_PROGRAM } from '@/config/sharing'
import { askOtherApp, isCancelled } from './otherApp'

/** A browser can't hand anything to WeChat. */
export const canShareToWeixin = __PHONE__

export type WeixinScene = 'WXSceneSession' | 'WXSceneTimeline'

/** Who thinks better of it in WeChat, or comes back without its answer, has met no failure. */
const share = (options: Omit<UniApp.ShareOptions, 'provider'>) => askOtherApp(new Promise<void>((done, fail) => uni.share({
  ...options,
  provider: 'weixin',
  success: () => done(),
  fail: (error: unknown) => isCancelled(error) ? done() : fail(error),
})))

/** To a chat, as a card that opens `path` in the mini program; `webUrl` is for who can't open those. */
export const shareMiniProgram = ({ title, imageUrl, path, webUrl }: Record<'title' | 'imageUrl' | 'path' | 'webUrl', string>, isPreview = false) =>
  share({ scene: 'WXSceneSession', type: 5, title, imageUrl, miniProgram: { id: WEIXIN_MINI_PROGRAM, path, type: isPreview ? 2 : 0, webUrl } })

export const shareWebPage = (page: Record<'href' | 'title' | 'summary' | 'imageUrl', string>, scene: WeixinScene = 'WXSceneSession') => share({ scene, type: 0, ...page })

/** As the runtime has it; its own types lack the callbacks. */
interface ShareService {
  id: string
  launchMiniProgram: (options: { id: string, path: string, type: number }, done: (result: unknown) => void, fail: (error: unknown) => void) => void
}

/** Opens a page of the mini program. False where there is no WeChat. */
export async function launchMiniProgram(path: string, isPreview = false): Promise<boolean> {
  const services = __PHONE__ ? await new Promise<unknown>((done, fail) => plus.share.getServices(done, fail)) as ShareService[] : []
  const weixin = services.find(({ id }) => id === 'weixin')
  if (weixin)
    await askOtherApp(new Promise((done, fail) => weixin.launchMiniProgram({ id: WEIXIN_MINI_PROGRAM, path, type: isPreview ? 2 : 0 }, done, fail)))
  return Boolean(weixin)
}

export const sharePicture = (scene: WeixinScene, imageUrl: string) => share({ scene, type: 2, imageUrl })
