/** The files that the client keeps on a phone. A browser has none. */
export interface OwnFile { name: string, path: string, isFolder: boolean }

interface Entry {
  name: string
  isDirectory: boolean
  createReader: () => { readEntries: (done: (entries: Entry[]) => void, fail: Fail) => void }
  file: (done: (file: PlusIoFile) => void, fail: Fail) => void
  createWriter: (done: (writer: PlusIoFileWriter) => void, fail: Fail) => void
}
type Fail = (error: unknown) => void

export const ownFolder = '_doc'

const entryAt = (path: string) => new Promise<Entry>((done, fail) => plus.io.resolveLocalFileSystemURL(path, entry => done(entry as unknown as Entry), fail))

export async function listFolder(path: string): Promise<OwnFile[]> {
  if (!__PHONE__)
    return []
  const folder = await entryAt(`${path}/`)
  const entries = await new Promise<Entry[]>((done, fail) => folder.createReader().readEntries(done, fail))
  return entries.map(({ name, isDirectory }) => ({ name, path: `${path}/${name}`, isFolder: isDirectory }))
}

export async function readText(path: string): Promise<string> {
  const entry = await entryAt(path)
  const file = await new Promise<PlusIoFile>((done, fail) => entry.file(done, fail))
  const reader = new (plus.io.FileReader as unknown as new () => PlusIoFileReader)()
  return new Promise((done, fail) => {
    Object.assign(reader, { onload: () => done(reader.result ?? ''), onerror: fail })
    reader.readAsText(file, 'utf-8')
  })
}

export async function writeText(path: string, text: string): Promise<void> {
  const entry = await entryAt(path)
  const writer = await new Promise<PlusIoFileWriter>((done, fail) => entry.createWriter(done, fail))
  return new Promise((done, fail) => {
    Object.assign(writer, { onwrite: () => done(), onerror: fail })
    writer.write(text)
  })
}
