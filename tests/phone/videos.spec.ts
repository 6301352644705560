import { arriveAt, expect, test } from './phone'

test('a video plays on the whole screen, and leaving that leaves its poster in the page', async ({ phone }) => {
  await phone.open('/pages/tutorial/strategy')
  const guide = await arriveAt(phone, '/pages/tutorial/strategy')
  const play = guide.getByRole('button', { name: '播放视频' })
  await play.tap()
  const screen = guide.getByRole('button', { name: /\.(?:mp4|webm)/ })
  await screen.tap()
  await expect(play).toBeVisible()
  await expect(guide.locator('uni-video')).toHaveCount(0)
})
