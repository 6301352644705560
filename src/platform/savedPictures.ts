/** A browser keeps by itself what it has loaded once, and finds it under the address. */
const loadInBrowser = (address: string) => new Promise<string>((done, fail) => {
  const picture = new Image()
  picture.onload = () => done(address)
  picture.onerror = fail
  picture.src = address
})

async function saveOnPhone(address: string): Promise<string> {
  const { statusCode, tempFilePath } = await uni.downloadFile({ url: address })
  if (statusCode !== 200)
    throw new Error(`picture answered ${statusCode}`)
  const { savedFilePath } = await uni.saveFile({ tempFilePath }) as unknown as UniNamespace.SaveFileSuccess
  return savedFilePath
}

/** Keeps a picture on this device for later starts; gives the address under which it is there. */
export const savePicture = (address: string) => __PHONE__ ? saveOnPhone(address) : loadInBrowser(address)

/** Deletes a kept picture; one that is gone already is no failure. */
export async function deletePicture(path: string) {
  if (__PHONE__)
    await Promise.resolve(uni.removeSavedFile({ filePath: path })).catch(() => {})
}
