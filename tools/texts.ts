import type { Plugin } from 'vite'
import { readdirSync, readFileSync } from 'node:fs'
import { basename, join } from 'node:path'

const folder = 'src/locale/chs'
const id = 'virtual:texts'

/**
 * The message catalogue as one module, for the builds, the development server and the unit tests: a module for
 * each file would take them many times as long, and engines read JSON faster than code.
 */
export const texts = (): Plugin => ({
  name: 'texts',
  resolveId: source => source === id ? id : undefined,
  load(source) {
    if (source !== id)
      return
    const tables = readdirSync(folder).map(file => [basename(file, '.json'), JSON.parse(readFileSync(join(folder, file), 'utf8'))])
    return `export default JSON.parse(${JSON.stringify(JSON.stringify(Object.fromEntries(tables)))})`
  },
  handleHotUpdate: ({ file, server }) => file.includes(folder) ? [server.moduleGraph.getModuleById(id)!] : undefined,
})
