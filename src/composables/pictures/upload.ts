import type { ChosenFile, FileKind, FileRules } from '@/domain/files/fileRules'
import type { Choice } from '@/platform/files'
import type { Upload } from '@/request/upload'
import { getEchatVoucher } from '@/api/tickets'
import { refusalOf, usualExtensions } from '@/domain/files/fileRules'
import { $t } from '@/locale'
import { chooseFiles } from '@/platform/files'
import { tw } from '@/platform/toast'
import { request } from '@/request'
import { RequestError, showError } from '@/request/error'
import { getGrayHeaders } from '@/request/gray'
import { sendFile } from '@/request/upload'
import { isRecord } from '@/utils/isRecord'
import { requestCustomPermission } from '../device/permission'
import { whileLoading } from '../loading/whileLoading'
import { serviceTransfer } from '../navigation/customerService'
import { confirm } from '../ui/dialogs'
import { choosePictureSource } from './source'

// Whatever goes wrong here, the user has been told of it when these functions answer with nothing.

interface PickOptions extends Partial<FileRules>, Partial<Pick<Choice, 'sizeType' | 'sourceType'>> {
  type?: FileKind
  /** Told of the file at once, before it is checked. */
  fileRead?: (file: ChosenFile) => void
}

interface SendOptions extends Pick<Upload, 'name' | 'formData' | 'onProgress'> {
  /** Where it goes, below the root of the API. */
  url?: string
  /** Say that something is on its way. */
  loading?: boolean
}

const showFailure = (error: unknown) => showError(error, $t('service.fileUploadFailed'))

/** Sends a file to the service, and tells the user nothing. */
export const store = async <Stored>(url: string, uploadOptions: Upload) =>
  (await request.post<Stored>(url.replace(/^\//, ''), undefined, { noAuth: true, isUpload: true, uploadOptions })).data

/** Lets the user choose files. Android asks for the permission of where they come from only when it is told to. */
export async function pickFrom(type: FileKind, { sourceType, ...choice }: Choice) {
  const source = type !== 'file' && sourceType.length > 1 ? await choosePictureSource() : sourceType[0]
  return source && await requestCustomPermission(source) ? chooseFiles(type, { ...choice, sourceType: [source] }) : []
}

/** The customer service takes what can't be chosen on this phone. */
async function offerChat(): Promise<[]> {
  if (await confirm({ text: $t('service.fileChoiceFailed'), confirmText: $t('appInfo.customerService') }))
    serviceTransfer()
  return []
}

/** Lets the user choose a file, and checks that it may be sent. */
export async function pickFile({ type = 'image', fileRead, maxSize = 500, extension = usualExtensions[type], sizeType = ['compressed'], sourceType = ['album', 'camera'] }: PickOptions = {}): Promise<ChosenFile | undefined> {
  const [file] = await pickFrom(type, { count: 1, sizeType, sourceType, extension }).catch(offerChat)
  if (!file)
    return
  fileRead?.(file)
  const refusal = refusalOf(file, { maxSize, extension })
  if (!refusal)
    return file
  tw(refusal === 'service.fileSizeLimit' ? `${$t(refusal)}${maxSize}MB` : $t(refusal))
}

/** Sends a file that was picked, or made from one, and gives what the service says of it: mostly its address. */
export async function storeFile<Stored>(filePath: string, { url = 'upload/image', name = 'pics', loading, ...more }: SendOptions = {}): Promise<Stored | undefined> {
  const send = () => store<Stored>(url, { ...more, filePath, name })
  try {
    return await (loading ? whileLoading(send, $t('common.imgUploading')) : send())
  }
  catch (error) {
    showFailure(error)
  }
}

export async function uploadFile<Stored>(options: PickOptions & SendOptions = {}): Promise<Stored | undefined> {
  const { type, fileRead, maxSize, extension, sizeType, sourceType, ...sendOptions } = options
  const file = await pickFile(options)
  return file && storeFile<Stored>(file.path, sendOptions)
}

/** Gives what sends files to the ticket service. That is a stranger: it gets its own voucher and no login, and gives each file an id. */
export async function ticketSender(type: FileKind = 'image') {
  const { uploadUrl, formMap } = await getEchatVoucher({ fileType: type === 'image' ? 4 : 0 })
  return async (upload: Upload): Promise<{ echatFileId: string }> => {
    const { statusCode, data } = await sendFile({ ...upload, url: uploadUrl, formData: formMap, header: getGrayHeaders() })
    if (statusCode === 200 && isRecord(data) && !data.errcode && data.echatFileId)
      return { ...data, echatFileId: String(data.echatFileId) }
    const reason = isRecord(data) ? data.message || data.errmsg : statusCode === 403 && data
    throw new RequestError('refused', '', { code: statusCode, message: String(reason || ''), data })
  }
}

/** Lets the user choose a file for the ticket service, and gives its id there. */
export async function uploadTicketFile({ onProgress, ...options }: PickOptions & Pick<Upload, 'onProgress'> = {}): Promise<string | undefined> {
  const file = await pickFile(options)
  if (!file)
    return
  try {
    const send = await ticketSender(options.type)
    return (await send({ filePath: file.path, name: 'file', onProgress })).echatFileId
  }
  catch (error) {
    showFailure(error)
  }
}

interface PictureOptions extends Partial<Pick<Choice, 'count' | 'sizeType' | 'sourceType'>> { url: string }

/** Lets the user choose pictures and sends them all; gives an answer for each, in their order, or none. */
export async function uploadImageOne<Stored>(options: PictureOptions | string): Promise<Stored[]> {
  const { url, count = 1, sizeType = ['compressed'], sourceType = ['album', 'camera'] }: PictureOptions = typeof options === 'string' ? { url: options } : options
  const files = await pickFrom('image', { count, sizeType, sourceType, extension: usualExtensions.image })
  if (files.length === 0)
    return []
  try {
    return await whileLoading(() => Promise.all(files.map(({ path }) => store<Stored>(url, { filePath: path, name: 'file' }))), $t('common.imgUploading'))
  }
  catch {
    tw($t('common.imgUploadFail'))
    return []
  }
}
