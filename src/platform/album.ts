/** Puts a picture of this device into its album; a browser has downloads instead. */
export async function saveToAlbum(filePath: string) {
  if (__PHONE__)
    return void await uni.saveImageToPhotosAlbum({ filePath })
  const link = document.createElement('a')
  link.href = filePath
  link.download = ''
  link.click()
}
