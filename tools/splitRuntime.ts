import type { Plugin, Rollup } from 'vite'

interface Node { type: string, start: number, end: number, [part: string]: unknown }

/** A statement at the top of a module. */
interface Statement {
  text: string
  declares: string[]
  /** Every name that stands in it; that some of them are local does no harm. */
  mentions: Set<string>
  changes: Set<string>
  /** Nothing is lost when it never runs. */
  isIdle: boolean
  /** The exports that need it; `always` for what runs whatever is used. */
  users: Set<string>
}

export const runtime = '@dcloudio/uni-h5/dist/uni-h5.es.js'
const prefix = '\0split/framework-'
const always = ''

const isNode = (value: unknown): value is Node => typeof (value as Node | null)?.type === 'string'

function* within(node: Node): Generator<Node> {
  yield node
  for (const [part, value] of Object.entries(node)) {
    if ((part === 'property' || part === 'key') && !node.computed)
      continue
    for (const child of [value].flat().filter(isNode))
      yield* within(child)
  }
}

const namesIn = (nodes: Node[]) => nodes.filter(({ type }) => type === 'Identifier').map(({ name }) => name as string)

function read(node: Node, code: string): Statement {
  const nodes = [...within(node)]
  const declarators = node.type === 'VariableDeclaration' ? node.declarations as Node[] : node.id ? [node] : []
  const callsAtOnce = ({ id, init }: Node) => isNode(init) && init.type === 'CallExpression' && !code.slice((id as Node).end, init.start).includes('__PURE__')
  return {
    text: code.slice(node.start, node.end),
    declares: declarators.flatMap(({ id }) => namesIn([...within(id as Node)])),
    mentions: new Set(namesIn(nodes)),
    changes: new Set(namesIn(nodes.filter(({ type }) => type === 'AssignmentExpression' || type === 'UpdateExpression').map(({ left, argument }) => (left ?? argument) as Node))),
    isIdle: declarators.length > 0 && !declarators.some(callsAtOnce),
    users: new Set(),
  }
}

/** Takes a module apart into those that hold what the same exports need; gives them by name, and what stands in its place. */
export function split(code: string, program: Rollup.ProgramNode) {
  const body = program.body as unknown as Node[]
  const imports = body.filter(({ type }) => type === 'ImportDeclaration').map(({ start, end }) => code.slice(start, end))
  const exported = body.filter(({ type }) => type === 'ExportNamedDeclaration').flatMap(({ specifiers }) => specifiers as { local: { name: string }, exported: { name: string } }[])
  const statements = body.filter(({ type }) => !/^(?:Import|Export)/.test(type)).map(node => read(node, code))
  const homes = new Map(statements.flatMap(statement => statement.declares.map(name => [name, statement] as const)))

  // Only its own module may change a variable, so the variable needs those who change it.
  const needs = new Map(statements.map(statement => [statement, [...statement.mentions].flatMap(name => homes.get(name) ?? [])]))
  for (const statement of statements)
    statement.changes.forEach(name => /^(?:let|var) /.test(homes.get(name)?.text ?? '') && needs.get(homes.get(name)!)!.push(statement))

  function use(statement: Statement | undefined, user: string) {
    if (!statement || statement.users.has(user) || statement.users.has(always))
      return
    statement.users.add(user)
    needs.get(statement)!.forEach(needed => use(needed, user))
  }
  statements.filter(({ isIdle }) => !isIdle).forEach(statement => use(statement, always))
  exported.forEach(({ local }) => use(homes.get(local.name), local.name))

  const circles = [...new Set([always, ...statements.map(({ users }) => [...users].join())])]
  const moduleOf = ({ users }: Statement) => `${prefix}${circles.indexOf([...users].join())}`
  const importOf = (name: string) => homes.has(name) ? `import { ${name} } from ${JSON.stringify(moduleOf(homes.get(name)!))}` : ''

  const used = statements.filter(({ users }) => users.size > 0)
  const modules = new Map([...new Set(used.map(moduleOf))].map((name) => {
    const own = used.filter(statement => moduleOf(statement) === name)
    const declared = own.flatMap(({ declares }) => declares)
    const foreign = new Set(own.flatMap(({ mentions }) => [...mentions]).filter(mention => !declared.includes(mention)))
    return [name, [...imports, ...[...foreign].map(importOf), ...own.map(({ text }) => text), `export { ${declared} }`].join('\n')]
  }))
  const front = [
    ...imports,
    `import ${JSON.stringify(`${prefix}0`)}`,
    ...[...new Set(exported.map(({ local }) => local.name))].map(importOf),
    `export { ${exported.map(({ local, exported }) => `${local.name} as ${exported.name}`)} }`,
  ]
  return { front: front.join('\n'), modules }
}

/**
 * The framework's browser side is one module, so the first load would carry every control that any page uses.
 * Taken apart, each control comes with the first page that shows it.
 */
export function splitRuntime(): Plugin {
  let modules = new Map<string, string>()
  return {
    name: 'split-runtime',
    apply: 'build',
    enforce: 'post',
    resolveId: id => modules.has(id) ? { id, moduleSideEffects: id === `${prefix}0` } : undefined,
    load: id => modules.get(id),
    transform(code, id) {
      if (!id.endsWith(runtime))
        return
      const parts = split(code, this.parse(code))
      modules = parts.modules
      return { code: parts.front, map: null }
    },
  }
}
