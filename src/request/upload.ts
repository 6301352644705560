import type { Answer } from './answers'
import { parseJson } from '@/utils/json'

export interface Upload {
  filePath?: string
  /** The form field of the file. */
  name?: string
  formData?: Record<string, unknown>
  /** Told of how far the file has got. */
  onProgress?: (event: UniApp.OnProgressUpdateResult) => void
}

/** A video may take long on a slow line. */
const timeout = 10 * 60_000

/** Sends a file with nothing but the headers given. Answers come as text. */
export const sendFile = ({ onProgress, ...sent }: Upload & { url: string, header?: Record<string, string> }) => new Promise<Answer>((resolve, reject) => {
  const task = uni.uploadFile({
    ...sent,
    timeout,
    success: ({ statusCode, data }) => resolve({ statusCode, data: parseJson(data) }),
    fail: reject,
  })
  if (onProgress)
    task.onProgressUpdate(onProgress)
})
