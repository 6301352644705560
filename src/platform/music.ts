/** Plays a sound over and over. Browsers may refuse to begin, so `onChange` tells whether it is really heard. */
export function loopMusic(src: string, onChange: (isPlaying: boolean) => void) {
  const player = uni.createInnerAudioContext()
  player.onPlay(() => onChange(true))
  player.onPause(() => onChange(false))
  player.onError(() => onChange(false))
  Object.assign(player, { loop: true, autoplay: true, src })
  return { play: () => player.play(), pause: () => player.pause(), end: () => player.destroy() }
}
