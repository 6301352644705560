/*
 * Reports imports under `src` that lead up the table of rooms, out of the client, from one feature
 * into another or round a circle of modules. The linted file and each import of its own are turned
 * into a room, a level and a subject, and `problemWith` compares the two places. Only for modules
 * does it go further and read other files from disk, to follow imports from module to module.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { dirname, relative, resolve, sep } from 'node:path'

const source = resolve(import.meta.dirname, '../../src')

/** The rooms of the house from top to bottom. An import may only lead down. */
const order = [
  ['', 'pages', 'subPackages', 'public', 'devTools'],
  ['app'],
  ['features'],
  ['modules'],
  ['components'],
  ['composables'],
  ['store'],
  ['tracking'],
  ['api'],
  ['request'],
  ['locale'],
  ['domain'],
  ['platform'],
  ['config'],
  ['utils'],
  ['static'],
]

/**
 * `src/features/cart/try.ts` gives room `features`, level 2 and subject `cart`. A file right in
 * `src`, such as `main.ts`, belongs to the top row under the name ''. Anything else that isn't in
 * the table gets level -1, as does a path that leaves `src` and so starts with `..`.
 */
function placeOf(file) {
  const [room, ...rest] = relative(source, file).split(sep)
  const inRoot = rest.length === 0 && !order.some(rooms => rooms.includes(room))
  const level = order.findIndex(rooms => rooms.includes(inRoot ? '' : room))
  return { room, level, subject: rest[0] }
}

const isOwn = name => /^(?:@\/|\.)/.test(name)
const targetOf = (name, file) => placeOf(name.startsWith('@/') ? resolve(source, name.slice(2)) : resolve(dirname(file), name))

/**
 * Kept as long as the process runs: a module's files are read once, and later changes to them
 * aren't seen.
 */
const used = new Map()

/** The other modules that a module imports from. */
function modulesUsedBy(subject) {
  if (!used.has(subject)) {
    const folder = resolve(source, 'modules', subject)
    // Tests are left out here and in `problemWith`, so they may close a circle.
    const files = existsSync(folder) ? readdirSync(folder, { recursive: true }).filter(name => /(?<!\.test)\.(?:ts|vue)$/.test(name)) : []
    const targets = files.map(name => resolve(folder, name)).flatMap(file =>
      [...readFileSync(file, 'utf8').matchAll(/(?:from |import[ (])'(@\/[^']*|\.[^']*)'/g)].map(([, name]) => targetOf(name, file)))
    used.set(subject, new Set(targets.filter(({ room }) => room === 'modules').map(target => target.subject)))
  }
  return used.get(subject)
}

/** A chain of imports from one module to another, if there is one. */
function chainBetween(from, to, seen = new Set()) {
  if (from === to)
    return [to]
  // `seen` is shared by all branches, so a circle that doesn't lead to `to` can't go on forever.
  seen.add(from)
  for (const next of modulesUsedBy(from)) {
    const rest = !seen.has(next) && chainBetween(next, to, seen)
    if (rest)
      return [from, ...rest]
  }
}

/** @type {import('eslint').Rule.RuleModule} */
export const layers = {
  meta: {
    type: 'problem',
    schema: [],
    messages: {
      up: '{{from}} may not import from {{to}}, which stands above it.',
      framework: '{{from}} knows no framework, storage or network: import only from utils.',
      feature: 'A feature does not reach into another one: move what both need down into a module, or into components, composables or domain.',
      cycle: 'Modules may not use each other in a circle: {{chain}}.',
      unknown: 'src/{{room}} is no room of the house: see CONTRIBUTING.md.',
      outside: 'The client may import only from its own rooms and from packages.',
    },
  },
  create(context) {
    const from = placeOf(context.filename)
    const isTest = context.filename.endsWith('.test.ts')

    function problemWith(name) {
      if (!isOwn(name))
        return from.room === 'domain' && /^(?:vue|pinia|@vue|@dcloudio)(?:\/|$)/.test(name) && { messageId: 'framework', data: { from: from.room } }
      const to = targetOf(name, context.filename)
      const data = { from: from.room, to: to.room }
      // Has to come before the next check, as -1 is less than any level and would be reported as
      // `up`. Tests may leave `src`.
      if (to.level < 0)
        return !isTest && { messageId: 'outside' }
      if (to.level < from.level)
        return { messageId: 'up', data }
      // `platform` and `config` stand below `domain`, but are closed to it all the same.
      if (from.room === 'domain' && !['domain', 'utils'].includes(to.room))
        return { messageId: 'framework', data }
      if (to.room !== from.room || to.subject === from.subject)
        return
      if (from.room === 'features')
        return { messageId: 'feature' }
      // The search starts at the imported module. If `payment` imports `order` and that imports
      // `payment`, it finds order → payment, and the message puts the first `payment` before it.
      const chain = from.room === 'modules' && !isTest && chainBetween(to.subject, from.subject)
      return chain && { messageId: 'cycle', data: { chain: [from.subject, ...chain].join(' → ') } }
    }

    function check(node) {
      // An export without `from` has no source, and the address of an `import()` may be computed:
      // both are passed over.
      const problem = typeof node.source?.value === 'string' && problemWith(node.source.value)
      if (problem)
        context.report({ node, ...problem })
    }

    if (from.level < 0)
      return { Program: node => context.report({ node, messageId: 'unknown', data: from }) }
    return {
      ImportDeclaration: check,
      ImportExpression: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
    }
  },
}
