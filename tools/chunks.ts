import type { Rollup } from 'vite'
import { runtime } from './splitRuntime'

type Graph = Rollup.ManualChunkMeta

/** Gives the module in which `splitRuntime` put what the framework exports under a name. */
function frameworkParts(front: string) {
  const homes = new Map([...front.matchAll(/import \{ (\w+) \} from ("\\u0000[^"]+")/g)].map(([, name, id]) => [name, JSON.parse(id) as string]))
  return new Map([...front.matchAll(/(\w+) as (\w+)/g)].map(([, name, exported]) => [exported, homes.get(name)]))
}

/** What the home page has in common with any other page, without what every start loads. */
function sharedByHome({ getModuleInfo, getModuleIds }: Graph) {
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
  const home = withImports(ids.filter(id => id.endsWith('/src/pages/index/index.vue')), start)
  const others = ids.filter(id => id !== front && !start.has(id) && !home.has(id))
  return withImports(others.flatMap(importsOf).filter(id => home.has(id)), start)
}

/**
 * Left to itself the bundler makes a file of whatever the same pages use, most of them tiny: a hundred for the home page.
 * So what home shares is one file. Whoever goes on from there has it already.
 */
export function chunks(): Rollup.GetManualChunk {
  let shared: Set<string> | undefined
  return (id, graph) => {
    // The texts come beside the entry, not after it.
    if (id === 'virtual:texts')
      return 'texts'
    shared ??= sharedByHome(graph)
    return shared.has(id) ? 'shared' : undefined
  }
}
