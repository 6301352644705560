/*
 * Checks what previewPictures hands to the phone's viewer by calling the callbacks it passed, as
 * the viewer itself is a stub.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { saveImage } from '@/composables/pictures/savePicture'
import { tw } from '@/platform/toast'
import { previewPictures } from './preview'

vi.mock('@/composables/pictures/savePicture')
vi.mock('@/platform/toast')

const previewImage = vi.fn()
// The rest of uni is kept, since the first test needs its storage.
beforeEach(() => void vi.stubGlobal('uni', { ...uni, previewImage: previewImage.mockClear() }))

it('saves the picture that is held, not the one that was opened, from where it loads', () => {
  uni.setStorageSync('lang', 'chs')
  previewPictures(['https://img.mercari.example/a.jpg', 'https://img.mercari.example/b.jpg'], 0)
  // tapIndex is the entry of the menu, index the picture: here the second, though the first was
  // opened.
  previewImage.mock.lastCall![0].longPressActions.success({ tapIndex: 0, index: 1 })
  expect(saveImage).toHaveBeenCalledWith('https://img1.brisoma.example/mercari-cdn/b.jpg')
})

it('says so when the viewer does not open', () => {
  previewPictures(['a.jpg'], 0)
  previewImage.mock.lastCall![0].fail()
  expect(tw).toHaveBeenCalledWith('预览图片失败')
})
