import type { ChosenFile, FileKind } from '@/domain/files/fileRules'
import type { UploadEntry } from '@/domain/tickets/form'
import { reactive } from 'vue'
import { uploadTicketFile } from '@/composables/pictures/upload'
import { renderAnyFrame } from '@/platform/videoFrame'

export const uploadLimits = { image: 8, video: 1, file: 1 }
const imageTypes = ['png', 'jpg', 'jpeg']

export function removeEntry(entries: UploadEntry[], entry: UploadEntry) {
  if (entries.includes(entry))
    entries.splice(entries.indexOf(entry), 1)
}

/**
 * Lets the user add a file to the entries, where it stands from the moment it is chosen, and which it leaves if it
 * doesn't arrive. The entries belong to the form, so the transfer goes on while their field is hidden.
 */
export async function addFile(entries: UploadEntry[], type: FileKind) {
  const entry = reactive<UploadEntry>({ key: '', type: 'upload', name: '', src: '', path: '', progress: 0, tempFilePaths: '' })

  function show({ name, path, size }: ChosenFile) {
    Object.assign(entry, { key: `${size}_${Date.now()}`, name, src: path, tempFilePaths: type === 'video' ? '' : path })
    entries.push(entry)
    // Without a frame the tile keeps its icon.
    if (type === 'video')
      renderAnyFrame(path, 4).then(frame => entry.tempFilePaths = frame, () => {})
  }

  const fileId = await uploadTicketFile({
    type,
    extension: type === 'image' ? imageTypes : undefined,
    fileRead: show,
    onProgress: ({ progress }) => entry.progress = progress,
  })
  if (fileId)
    Object.assign(entry, { type: 'end', path: fileId })
  else
    removeEntry(entries, entry)
}
