/**
 * What another app answers. It answers only who leaves it by its own button; who switches back by himself, and stays, finds
 * it "silent". Its answer may follow him by `answerTime`.
 */
export function askOtherApp<Answer>(asked: Promise<Answer>, answerTime = 2000): Promise<Answer | 'silent'> {
  let patience: ReturnType<typeof setTimeout> | undefined
  let onReturn = () => {}
  const onLeave = () => clearTimeout(patience)
  const silence = new Promise<'silent'>((resolve) => {
    onReturn = () => {
      onLeave()
      patience = setTimeout(resolve, answerTime, 'silent')
    }
  })
  uni.onAppShow(onReturn)
  uni.onAppHide(onLeave)
  return Promise.race([asked, silence]).finally(() => {
    onLeave()
    uni.offAppShow(onReturn)
    uni.offAppHide(onLeave)
  })
}

/** Whether a call failed because the user thought better of it. The runtime words its errors in the phone's language. */
export function isCancelled(error: unknown): boolean {
  const { errMsg, message } = new Object(error) as { errMsg?: string, message?: string }
  return /cancel|取消/i.test(`${errMsg} ${message}`)
}
