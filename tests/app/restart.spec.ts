/*
 * Compares the client's shared state before and after a reload, with the service answering or
 * dropping its calls. `seen` reads the Pinia stores in the browser and returns a plain object,
 * since a live store can't be handed over to the test. The state fills in some time after the page
 * has loaded, so it is mostly polled.
 */
import type { Page } from '@playwright/test'
import type { Pinia } from 'pinia'
import type { App } from 'vue'
import type { useApp } from '@/store/app'
import type { useSetting } from '@/store/setting'
import { expect, test } from '../brisoma'

test.use({ loggedIn: true })

/**
 * Pinia keeps its stores by id in the internal map `_s`. The overloads give each id the type of
 * its own store.
 */
type Stores = Map<string, unknown> & {
  get: ((id: 'app') => ReturnType<typeof useApp>) & ((id: 'setting') => ReturnType<typeof useSetting>)
}

/** What the screens find in the shared state. */
const seen = (page: Page) => page.evaluate(() => {
  const { __vue_app__: client } = document.querySelector('#app') as unknown as { __vue_app__: App }
  const { _s: stores } = client.config.globalProperties.$pinia as Pinia & { _s: Stores }
  const { isLogin, userInfo, siteDataReady, currentSiteInfo, isShowCamera } = stores.get('app')
  return { isLogin, siteDataReady, nickname: userInfo.nickname, site: currentSiteInfo.headText, isShowCamera }
})

test('a restart keeps the user, the site and the settings, even when the service is gone', async ({ page, service }) => {
  await page.goto('/')
  await expect.poll(() => seen(page)).toEqual({ isLogin: true, siteDataReady: true, nickname: '小岚', site: '煤炉mercari', isShowCamera: true })

  await page.evaluate(() => {
    const { __vue_app__: client } = document.querySelector('#app') as unknown as { __vue_app__: App }
    const { $pinia, uigo } = client.config.globalProperties
    // The site changes by way of an address, as `siteValue` names it, and the camera setting by
    // way of its store.
    uigo('/subPackages/pagesOther/goods_cate/goods_cate?siteValue=suruga')
    const { _s: stores } = $pinia as Pinia & { _s: Stores }
    stores.get('setting').setData({ showCamera: false })
  })
  const changed = { isLogin: true, siteDataReady: true, nickname: '小岚', site: '骏河屋', isShowCamera: false }
  // Both changes must have arrived before the service goes, or the reload would have nothing new
  // to keep.
  await expect.poll(() => seen(page)).toEqual(changed)

  service.faults.add({ drop: true })
  await page.reload()
  await expect.poll(() => seen(page)).toEqual(changed)
})

test('a first start without the service shows its page, and goes on by itself when the service is back', async ({ page, service }) => {
  service.faults.add({ drop: true })
  await page.goto('/')
  // The bar shows that the client is up, so its stores can be read once without polling.
  await expect(page.locator('.tabbar')).toBeVisible()
  expect(await seen(page)).toMatchObject({ siteDataReady: false, isShowCamera: false })

  service.faults.clear()
  // Nothing is tapped or reloaded after the faults are cleared, so the client has to try again by
  // itself within these 15 seconds.
  await expect.poll(() => seen(page), { timeout: 15_000 }).toMatchObject({ siteDataReady: true, isShowCamera: true })
})
