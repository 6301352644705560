import { onHide, onShow } from '@dcloudio/uni-app'
import { onScopeDispose, ref } from 'vue'
import { loopMusic } from '@/platform/music'

/** The music of a page: it pauses while the page is hidden, and ends with it. */
export function useMusic(src: string) {
  const isPlaying = ref(false)
  const music = loopMusic(src, isHeard => isPlaying.value = isHeard)
  let wasPlayingBeforeHide = false

  onHide(() => {
    wasPlayingBeforeHide = isPlaying.value
    music.pause()
  })
  onShow(() => wasPlayingBeforeHide && music.play())
  onScopeDispose(music.end)

  return { isPlaying, togglePlay: () => isPlaying.value ? music.pause() : music.play() }
}
