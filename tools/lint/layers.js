import { dirname, relative, resolve, sep } from 'node:path'

const source = resolve(import.meta.dirname ?? new URL('.', import.meta.url).pathname, '../../src')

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
]

function placeOf(file) {
  const [room, ...rest] = relative(source, file).split(sep)
  const inRoot = rest.length === 0 && !order.some(rooms => rooms.includes(room))
  const level = order.findIndex(rooms => rooms.includes(inRoot ? '' : room))
  return { room, level, feature: room === 'features' ? rest[0] : undefined }
}

/** @type {import('eslint').Rule.RuleModule} */
export const layers = {
  meta: {
    type: 'problem',
    schema: [],
    messages: {
      up: '{{from}} may not import from {{to}}, which stands above it.',
      framework: '{{from}} knows no framework, storage or network: import only from utils.',
      feature: 'A feature does not reach into another one: move what both need down into components, composables or domain.',
    },
  },
  create(context) {
    const from = placeOf(context.filename)

    function check(node) {
      const name = node.source?.value
      if (typeof name !== 'string' || !/^(?:@\/|\.)/.test(name))
        return
      const to = placeOf(name.startsWith('@/') ? resolve(source, name.slice(2)) : resolve(dirname(context.filename), name))
      if (to.level < 0)
        return
      const data = { from: from.room, to: to.room }
      if (to.level < from.level)
        context.report({ node, messageId: 'up', data })
      else if (from.room === 'domain' && !['domain', 'utils'].includes(to.room))
        context.report({ node, messageId: 'framework', data })
      else if (from.feature && to.feature && from.feature !== to.feature)
        context.report({ node, messageId: 'feature' })
    }

    return {
      ImportDeclaration: check,
      ImportExpression: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
    }
  },
}
