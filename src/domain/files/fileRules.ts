export type FileKind = 'image' | 'video' | 'file'

/** A file on this device. Its name tells what it is; its path doesn't everywhere. */
export interface ChosenFile { path: string, name: string, size: number }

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
