import { isCancelled } from './otherApp'

/** Browsers tell a file's name, phones have it in the path. */
interface Picked { path: string, size: number, name?: string, type?: string }

export interface Choice {
  count: number
  sizeType: ('original' | 'compressed')[]
  sourceType: ('album' | 'camera')[]
  extension: string[]
}

/** Not every phone has it, and the published types don't know it. */
interface DocumentPicker {
  chooseFile: (options: { filetypes: string[], multiple: boolean }, done: (choice: { files: string[] }) => void, fail: (error: unknown) => void) => void
}

async function chooseOnPhone({ extension, count }: Choice): Promise<Picked[]> {
  const io = plus.io as unknown as DocumentPicker
  const chosen = await new Promise<string[]>((done, fail) => io.chooseFile({ filetypes: extension, multiple: count > 1 }, ({ files }) => done(files), fail))
  // The runtime looks for a bare path inside of the package.
  const paths = chosen.map(path => path.replace(/^\//, 'file:///'))
  return Promise.all(paths.map(async path => ({ path, size: (await uni.getFileInfo({ filePath: path })).size })))
}

const pickers = {
  image: async ({ count, sizeType, sourceType }: Choice) => (await uni.chooseImage({ count, sizeType, sourceType })).tempFiles as Picked[],
  async video({ sourceType }: Choice): Promise<Picked[]> {
    const { tempFilePath: path, size, name } = await uni.chooseVideo({ compressed: true, sourceType })
    return [{ path, size, name }]
  },
  file: async (choice: Choice) => __PHONE__
    ? chooseOnPhone(choice)
    : (await uni.chooseFile({ type: 'all', count: choice.count, extension: choice.extension })).tempFiles as Picked[],
}

/** Lets the user choose pictures, a video or documents; none when he thinks better of it. Rejects where documents can't be chosen. */
export async function chooseFiles(kind: keyof typeof pickers, choice: Choice) {
  const files = await pickers[kind](choice).catch(error => kind === 'file' && !isCancelled(error) ? Promise.reject(error) : [])
  return files.map(({ path, size, name, type }) => ({ path, size, name: name || path, ...type && { mime: type } }))
}
