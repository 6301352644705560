/*
 * Puts a picture together from chunks and hands it to `save`. A page opens a session with the
 * number of chunks, sends them, and then asks to complete; the sessions live in a map that the
 * three operations share.
 */
import type { Operation } from './appSide'

interface Part { sessionId: string, totalChunks: number, chunkIndex: number, chunkData: string }

const done = { success: true }
const failed = (error: string) => ({ success: false, error })

/** A picture that a web page has drawn is too long for one message: it comes as Base64 text in chunks, in any order. */
export function pictureOperations(save: (data: string) => Promise<void>): Record<string, Operation> {
  const sessions = new Map<string, { totalChunks: number, chunks: Map<number, string> }>()

  async function complete(sessionId: string) {
    const session = sessions.get(sessionId)
    if (!session)
      return failed('会话不存在')
    // Gone before the count is checked, so after a failure the page has to begin again with
    // `saveImageInit`.
    sessions.delete(sessionId)
    const { totalChunks, chunks } = session
    if (chunks.size !== totalChunks)
      return failed('数据传输不完整')
    const data = Array.from({ length: totalChunks }, (_, index) => chunks.get(index)).join('')
    return save(data).then(() => done, (error: Error) => failed(error.message || '未知错误'))
  }

  return {
    saveImageInit({ data, callback }) {
      const { sessionId, totalChunks } = data as Part
      sessions.set(sessionId, { totalChunks: Number(totalChunks), chunks: new Map() })
      callback(done)
    },
    saveImageChunk({ data, callback }) {
      const { sessionId, chunkIndex, chunkData } = data as Part
      const session = sessions.get(sessionId)
      const index = Number(chunkIndex)
      // With three chunks the indexes 0 to 2 count, and a repeated one replaces the earlier.
      // Others are dropped but still answered with success; the gap shows on completion.
      if (session && chunkData && Number.isInteger(index) && index >= 0 && index < session.totalChunks)
        session.chunks.set(index, chunkData)
      callback(session ? done : failed('会话不存在'))
    },
    saveImageComplete: async ({ data, callback }) => callback(await complete((data as Part).sessionId)),
  }
}
