/*
 * Drives layers and questions without a real page: one shared object plays both the page being set
 * up and the page in front, and back-key listeners are collected in a list. Composables run in an
 * effect scope, whose stop takes the place of leaving the page.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { alert, confirm, useQuestions } from './dialogs'
import { useLayer } from './layer'

type Listener = (press: { from: string }) => boolean
/**
 * Vitest lifts the mocks above the imports, so the state they read has to be hoisted too.
 */
const world = vi.hoisted(() => ({ page: {}, listeners: [] as Listener[] }))
vi.mock('./page', () => ({ ownPage: () => world.page, frontPage: () => world.page }))
vi.mock('@dcloudio/uni-app', () => ({ onBackPress: (listener: Listener) => world.listeners.push(listener) }))

/** As the framework does: every listener hears of it, and any one keeps the page. */
const pressBack = (from = 'backbutton') => world.listeners.map(listener => listener({ from })).includes(true)

function mount<Made>(setup: () => Made) {
  const scope = effectScope()
  return { made: scope.run(setup)!, unmount: () => scope.stop() }
}

// Stacks are kept per page object, so only a new page registers a listener again after the list is
// emptied.
beforeEach(() => void Object.assign(world, { page: {}, listeners: [] }))

it('has the layer that opened last lie on top, and the back key close one layer at a time', () => {
  const [dialog, sheet] = mount(() => [useLayer(), useLayer()]).made
  sheet.isShown.value = true
  dialog.isShown.value = true
  expect(dialog.zIndex.value).toBeGreaterThan(sheet.zIndex.value)

  // Only `backbutton` closes a layer; other ways back pass through.
  expect(pressBack('navigateBack')).toBe(false)
  expect([pressBack(), dialog.isShown.value, sheet.isShown.value]).toEqual([true, false, true])
  expect([pressBack(), sheet.isShown.value]).toEqual([true, false])
  expect(pressBack()).toBe(false)
})

it('gives the back key to the page again when an open layer is taken away', () => {
  const { made, unmount } = mount(() => useLayer())
  made.isShown.value = true
  unmount()
  expect(pressBack()).toBe(false)
})

it('answers open questions with no when their page goes, and then asks through the framework', async () => {
  const { made: queue, unmount } = mount(useQuestions)
  const answers = Promise.all([confirm('删除？'), confirm('真的？')])
  queue[0].answer(true)
  // The first question is still queued and gets a no as well, but its promise has already settled
  // with yes.
  unmount()
  expect(await answers).toEqual([true, false])

  const showModal = vi.fn(async () => ({ confirm: true }))
  vi.stubGlobal('uni', { ...uni, showModal })
  await alert({ html: '<b>已提交</b><br>请等待' })
  expect(showModal).toHaveBeenCalledWith(expect.objectContaining({ content: '已提交\n请等待', showCancel: false }))
})
