import { whileLoading } from '@/composables/loading/whileLoading'
import { previewPictures } from '@/composables/pictures/preview'
import { cdnUrl } from '@/config/pictures'
import { sleep } from '@/utils/sleep'

const longestWait = 5000

/** Opens a level's sample photographs. The first is fetched beforehand, since the phone's viewer shows black while it loads. */
export async function showExamples(pictures: string[]) {
  const fetchFirst = () => Promise.resolve(uni.getImageInfo({ src: cdnUrl(pictures[0]) })).then(({ path }) => path, () => undefined)
  const localCopy = await whileLoading(() => Promise.race([fetchFirst(), sleep(longestWait)]))
  previewPictures([localCopy || pictures[0], ...pictures.slice(1)], 0)
}
