/** Puts a picture of this device into its album; a browser has downloads instead. */
export async function saveToAlbum(filePath: string) {
  if (__PHONE__)
    return void await uni.saveImageToPhotosAlbum({ filePath })
  const link = document.createElement('a')
  link.href = filePath
  link.download = ''
  link.click()
}

const messageOf = (failure: unknown) => (failure as { errMsg?: string } | undefined)?.errMsg ?? (failure as Error | undefined)?.message

async function writePictureOnPhone(data: string): Promise<string> {
  const bitmap = new plus.nativeObj.Bitmap!(`saveImage_${Date.now()}`)
  try {
    await new Promise<unknown>((done, fail) => bitmap.loadBase64Data(data, () => done(true), () => fail(new Error('加载图片数据失败'))))
    const saved = await new Promise<string | { target: string }>((done, fail) =>
      bitmap.save(`_doc/annual_bill_${Date.now()}.png`, { overwrite: true }, done, () => fail(new Error('保存临时文件失败'))))
    return typeof saved === 'string' ? saved : saved.target
  }
  finally {
    bitmap.clear()
  }
}

async function saveDataOnPhone(data: string) {
  const path = await writePictureOnPhone(data)
  try {
    await saveToAlbum(path.startsWith('file://') ? plus.io.convertLocalFileSystemURL(path) : path)
  }
  catch (first) {
    // Some phones take a picture only by this older way.
    await new Promise((done, fail) => plus.gallery.save(path, done, second => fail(new Error(messageOf(first) || messageOf(second) || '保存失败'))))
  }
}

async function saveDataInBrowser(data: string) {
  const src = data.startsWith('data:') ? data : `data:image/png;base64,${data}`
  await Object.assign(new Image(), { src }).decode().catch(() => Promise.reject(new Error('加载图片数据失败')))
  await saveToAlbum(src)
}

/** Puts a picture that is given as Base64 text into the album. The message of a failure tells which step failed. */
export const savePictureData = (data: string) => __PHONE__ ? saveDataOnPhone(data) : saveDataInBrowser(data)
