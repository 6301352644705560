/*
 * Plays a video from each of two places and leaves the full screen again, after which the poster
 * must be back and no player left over.
 */
import type { Service } from '../../sandbox/service'
import { detailsPage } from '@/domain/links/goodsPage'
import { offerOf } from '../goods'
import { expect, test } from './phone'

/**
 * The addresses are functions because the product's number is known only once a service runs.
 */
const places = {
  'the newcomer\'s guide': () => '/pages/tutorial/strategy',
  'a product': (service: Service) => `${detailsPage}?siteValue=mercari&id=${offerOf(service, 'mercari', ({ video }) => video).id}`,
}

for (const [place, addressIn] of Object.entries(places)) {
  test(`the video of ${place} plays on the whole screen, and leaving that leaves its poster in the page`, async ({ phone, service }) => {
    await phone.open(addressIn(service))
    const view = await phone.view()
    const play = view.getByRole('button', { name: '播放视频' })
    await play.tap()
    await view.getByRole('button', { name: 'clip.mp4' }).tap()
    await expect(play).toBeVisible()
    await expect(view.locator('uni-video')).toHaveCount(0)
  })
}
