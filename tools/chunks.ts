import type { Rollup } from 'vite'
import { runtime } from './splitRuntime'

type Graph = Rollup.ManualChunkMeta

/** Gives the module in which `splitRuntime` put what the framework exports under a name. */
function frameworkParts(front: string) {
  const homes = new Map([...front.matchAll(/import \{ ([\w$]+) \} from ("\\u0000[^"]+")/g)].map(([, name, id]) => [name, JSON.parse(id) as string]))
  return new Map([...front.matchAll(/([\w$]+) as ([\w$]+)/g)].map(([, name, exported]) => [exported, homes.get(name)]))
}

/** What each start in a browser fetches after the entry, in this order: the home page, what it does later, and a product's page, which it fetches ahead. */
const waves = {
  shared: ['/src/pages/index/index.vue'],
  later: ['/src/app/later.ts', '/src/features/home/life/later.ts', '/src/features/home/popups/HomePopups.vue'],
  goods: ['/src/subPackages/pagesOther/goods_details/index.vue'],
}

/** Tells by its module in which file stands what a wave has in common with any other page, without what came before it. */
function sharedByWaves({ getModuleInfo, getModuleIds }: Graph) {
  const ids = [...getModuleIds()]
  const front = ids.find(id => id.endsWith(runtime))!
  const parts = frameworkParts(getModuleInfo(front)!.code!)

  function importsOf(id: string) {
    const { importedIds, code } = getModuleInfo(id)!
    // The framework's front imports all of it, so only what is taken by name counts.
    const names = [...code!.matchAll(/import \{([^}]+)\} from ['"]@dcloudio\/uni-h5['"]/g)].flatMap(([, list]) => list.split(',').map(item => item.trim().split(' ')[0]))
    return [...importedIds.filter(imported => imported !== front), ...names.flatMap(name => parts.get(name) ?? [])]
  }

  function withImports(start: string[], without = new Set<string>()) {
    const found = new Set(start)
    for (const id of found)
      importsOf(id).forEach(imported => without.has(imported) || found.add(imported))
    return found
  }

  const start = withImports(ids.filter(id => id.endsWith('/src/main.ts')))
  const files = new Map<string, string>()
  for (const [file, roots] of Object.entries(waves)) {
    const known = new Set([...start, ...files.keys()])
    const own = withImports(ids.filter(id => roots.some(root => id.endsWith(root))), known)
    const others = ids.filter(id => id !== front && !known.has(id) && !own.has(id))
    withImports(others.flatMap(importsOf).filter(id => own.has(id)), known).forEach(id => files.set(id, file))
  }
  return files
}

/**
 * Left to itself the bundler makes a file of whatever the same pages use, most of them tiny: a hundred for the home page,
 * and another for a product. So what a wave shares is one file. Whoever goes on from there has it already.
 */
export function chunks(): Rollup.GetManualChunk {
  let files: Map<string, string> | undefined
  return (id, graph) => {
    // The texts come beside the entry, not after it.
    if (id === 'virtual:texts')
      return 'texts'
    files ??= sharedByWaves(graph)
    return files.get(id)
  }
}
