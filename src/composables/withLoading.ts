import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { isRecord } from '@/utils/isRecord'

const reason = (error: unknown) => String((isRecord(error) ? error.message ?? error.msg : error) ?? '')

/** Covers the screen while `work` runs, then shows the message that it ends with, or why it failed. Tells whether it succeeded. */
export async function withLoading(work: () => Promise<string>): Promise<boolean> {
  uni.showLoading({ title: $t('loading.loading'), mask: true })
  const { message, isDone } = await work().then(
    message => ({ message, isDone: true }),
    error => ({ message: reason(error), isDone: false }),
  )
  // In this order, since hiding the layer takes a message with it.
  uni.hideLoading()
  tw(message)
  return isDone
}
