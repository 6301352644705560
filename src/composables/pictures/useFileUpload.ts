import type { ChosenFile, FileKind, FileRules } from '@/domain/files/fileRules'
import type { Choice } from '@/platform/files'
import type { Upload } from '@/request/upload'
import { selectionRefusal, usualExtensions } from '@/domain/files/fileRules'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { errorMessage, RequestError, showError } from '@/request/error'
import { pickFrom, store, ticketSender } from './upload'

type Options = Choice & FileRules & Required<Pick<Upload, 'name' | 'formData'>> & {
  /** Where the files go, below the root of the API. */
  url: string
  loading: boolean
}

interface Wish extends Pick<Upload, 'onProgress'> {
  type?: FileKind
  opt?: Partial<Options>
  /** The files go to the ticket service, which gets its own voucher and no login. */
  isEchat?: boolean
  onFileRead?: (files: ChosenFile[]) => void
}

const mostImages = 20

const defaultsFor = (type: FileKind): Options => ({
  count: 10,
  url: '/upload/image',
  maxSize: 10,
  name: 'multipart',
  formData: {},
  loading: true,
  sizeType: ['compressed'],
  sourceType: ['album', 'camera'],
  extension: usualExtensions[type].filter(ending => ending !== 'gif'),
})

const refuse = (message: string) => Promise.reject(new RequestError('refused', message))

type Send = (upload: Upload, index: number) => Promise<unknown>

async function numberedTicketSender(type: FileKind): Promise<Send> {
  const send = await ticketSender(type).catch(() => refuse('获取上传凭证失败'))
  return (upload, index) => send(upload).catch(error => refuse(`文件 ${index + 1} 上传失败: ${errorMessage(error, '未知错误')}`))
}

/** All at once. The first failure ends the wait, and what is answered after it changes nothing. */
async function sendAll(files: ChosenFile[], send: Send, { name, formData, loading }: Options, onProgress: Wish['onProgress']) {
  let answered = 0
  let isOver = false
  const show = (count = '') => loading && !isOver && uni.showLoading({ title: $t('common.imgUploading') + count, mask: true })
  const tell: Wish['onProgress'] = onProgress
    && (event => onProgress({ ...event, progress: Math.min(100, Math.floor((event.progress + 100 * answered) / files.length)) }))

  show()
  try {
    return await Promise.all(files.map(async ({ path }, index) => {
      const answer = await send({ filePath: path, name, formData, onProgress: index === 0 ? tell : undefined }, index)
      answered++
      if (files.length > 1)
        show(` (${answered}/${files.length})`)
      return answer
    }))
  }
  finally {
    isOver = true
    if (loading)
      uni.hideLoading()
  }
}

async function upload<Stored>({ type = 'image', opt, isEchat, onFileRead, onProgress }: Wish = {}): Promise<Stored[]> {
  const options = { ...defaultsFor(type), ...opt }
  try {
    const files = await pickFrom(type, options)
    if (files.length === 0)
      return []
    onFileRead?.(files)
    const refusal = selectionRefusal(files, type, options)
    if (refusal)
      return await refuse(refusal)
    const send: Send = isEchat ? await numberedTicketSender(type) : upload => store(options.url, upload)
    return await sendAll(files, send, options, onProgress) as Stored[]
  }
  catch (error) {
    showError(error)
    return []
  }
}

const uploadImages = <Stored>(wish: Wish = {}) => upload<Stored>({ ...wish, type: 'image' })

async function uploadMultipleImages<Stored>({ count = 9, ...wish }: Wish & { count?: number } = {}): Promise<Stored[]> {
  if (count <= mostImages)
    return uploadImages<Stored>({ ...wish, opt: { count, ...wish.opt } })
  tw(`单次最多只能上传${mostImages}张图片`)
  return []
}

/**
 * Lets the user choose several files, checks them all and sends them. Each operation gives an answer for each file, in
 * their order; none when the user thought better of it, or has been told what went wrong.
 */
export const useFileUpload = () => ({
  upload,
  uploadImages,
  uploadMultipleImages,
  uploadSingleImage: <Stored>(wish: Wish = {}) => uploadMultipleImages<Stored>({ ...wish, count: 1 }),
  uploadVideo: <Stored>(wish: Wish = {}) => upload<Stored>({ ...wish, type: 'video' }),
  uploadFile: <Stored>(wish: Wish = {}) => upload<Stored>({ ...wish, type: 'file' }),
})
