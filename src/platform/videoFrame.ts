/** A picture of a video at a second, as a data address. Only pages of a browser can look into videos. */
export const renderAnyFrame = (url: string, second = 1) => new Promise<string>((done, fail) => {
  if (!url)
    return fail(new Error('Invalid video URL'))
  if (__PHONE__)
    return fail(new Error('Error loading video'))
  const video = document.createElement('video')
  video.crossOrigin = 'anonymous'
  video.preload = 'auto'
  video.muted = true
  video.onloadedmetadata = () => video.currentTime = second
  video.onerror = () => fail(new Error('Error loading video'))
  video.onseeked = () => {
    const canvas = document.createElement('canvas')
    canvas.width = video.videoWidth
    canvas.height = video.videoHeight
    try {
      canvas.getContext('2d')!.drawImage(video, 0, 0)
      done(canvas.toDataURL('image/png'))
    }
    catch (error) {
      fail(error)
    }
  }
  video.src = url
})
