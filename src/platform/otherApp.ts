/** The time in which an app's answer follows its user back to the client. */
const answerTime = 2000

const untilReturn = () => new Promise<'silent'>((resolve) => {
  uni.onAppShow(function onReturn() {
    uni.offAppShow(onReturn)
    setTimeout(resolve, answerTime, 'silent')
  })
})

/** What another app answers. It answers only who leaves it by its own button; who switches back by himself is "silent". */
export const askOtherApp = <Answer>(asked: Promise<Answer>) => Promise.race([asked, untilReturn()])

/** Whether a call failed because the user thought better of it. The runtime words its errors in the phone's language. */
export function isCancelled(error: unknown): boolean {
  const { errMsg, message } = new Object(error) as { errMsg?: string, message?: string }
  return /cancel|取消/i.test(`${errMsg} ${message}`)
}
