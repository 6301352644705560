export type FileKind = 'image' | 'video' | 'file'

/** A file on this device. Its name tells what it is; its path doesn't everywhere. */
export interface ChosenFile { path: string, name: string, size: number, mime?: string }

export interface FileRules {
  /** In MB. */
  maxSize: number
  /** In lower case. */
  extension: string[]
}

export const usualExtensions: Record<FileKind, string[]> = {
  image: ['jpg', 'jpeg', 'png', 'gif'],
  video: ['mp4', 'mov', 'quicktime'],
  file: ['docx', 'doc', 'pdf', 'xls', 'xlsx', 'ppt', 'pptx'],
}

/** Why a file isn't sent, as a text of the catalogue; undefined when it may be. */
export function refusalOf({ name, size }: ChosenFile, { maxSize, extension }: FileRules) {
  if (size / 1024 / 1024 > maxSize)
    return 'service.fileSizeLimit'
  if (!extension.includes(name.slice(name.lastIndexOf('.') + 1).toLowerCase()))
    return 'service.fileTypeLimit'
}

const extensionsByMime: Partial<Record<string, string>> = {
  'image/jpeg': 'jpg',
  'image/jpg': 'jpg',
  'image/png': 'png',
  'image/gif': 'gif',
  'image/webp': 'webp',
  'image/bmp': 'bmp',
  'video/mp4': 'mp4',
  'video/quicktime': 'mov',
  'video/x-msvideo': 'avi',
  'application/pdf': 'pdf',
  'application/msword': 'doc',
  'application/vnd.openxmlformats-officedocument.wordprocessingml.document': 'docx',
  'application/vnd.ms-excel': 'xls',
  'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet': 'xlsx',
}

const endingOf = (name: string) => name.match(/\.([^./]+)$/)?.[1].toLowerCase()

const extensionOf = ({ name, mime, path }: ChosenFile) => endingOf(name) ?? (mime ? extensionsByMime[mime.toLowerCase()] : endingOf(path))

/** Why a choice of several files isn't sent, in words for the user. A file whose kind can't be told passes. */
export function selectionRefusal(files: ChosenFile[], kind: FileKind, { count, maxSize, extension }: FileRules & { count: number }): string | undefined {
  if (files.length > count)
    return `选择的文件数量超出限制，最多允许选择 ${count} 个文件，当前选择了 ${files.length} 个`
  const accepted = extension.join(', ').toUpperCase()
  for (const [index, file] of files.entries()) {
    const place = files.length > 1 && `文件 ${index + 1} `
    const ending = extensionOf(file)
    if (file.size > maxSize * 1024 * 1024)
      return `${place || '文件'}大小超过限制 ${maxSize}MB`
    if (ending && !extension.some(allowed => allowed.toLowerCase() === ending))
      return place ? `${place}格式不支持。仅支持: ${accepted}` : `文件支持格式: ${accepted}`
    if (kind === 'image' && (ending === 'gif' || file.mime === 'image/gif'))
      return '不支持GIF格式图片'
  }
}
