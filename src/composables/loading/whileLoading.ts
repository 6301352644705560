import { onHide, onUnload } from '@dcloudio/uni-app'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { showError } from '@/request/error'

const watched = new WeakSet<object>()
/** What the layer is there for. */
const works = new Set<object>()

function end(which: object[]) {
  const ended = which.filter(work => works.delete(work))
  if (ended.length > 0 && works.size === 0)
    uni.hideLoading()
}

/** Phones keep the layer when its page is left, and nobody could touch the next one. */
function endWithPage() {
  const page = getCurrentPages().at(-1)?.$vm?.$
  if (!page || watched.has(page))
    return
  watched.add(page)
  onHide(() => end([...works]), page)
  onUnload(() => end([...works]), page)
}

/** Does something while a layer keeps the user from touching the page. It ends with the work, well or not, or when the page is left. */
export async function whileLoading<Result>(work: () => Promise<Result>, title = $t('loading.loading')): Promise<Result> {
  const own = {}
  works.add(own)
  endWithPage()
  uni.showLoading({ title, mask: true })
  try {
    return await work()
  }
  finally {
    end([own])
  }
}

/** The same, and then shows the message that the work ends with, or why it failed. Tells whether it succeeded. */
export async function loadAndTell(work: () => Promise<string>, title?: string): Promise<boolean> {
  try {
    tw(await whileLoading(work, title))
    return true
  }
  catch (error) {
    showError(error)
    return false
  }
}
