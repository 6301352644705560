import { readFileSync } from 'node:fs'

const { pages, subPackages } = JSON.parse(readFileSync(new URL('../../src/pages.json', import.meta.url), 'utf8'))
const known = new Set([...pages.map(({ path }) => `/${path}`), ...subPackages.flatMap(({ root, pages }) => pages.map(({ path }) => `/${root}/${path}`))])

const isUigo = node => node.type === 'CallExpression' && node.callee.name === 'uigo'

/** Given to `uigo`, by itself or as `path`. */
const isTarget = ({ parent }) => isUigo(parent) || (parent.key?.name === 'path' && isUigo(parent.parent.parent))

/** Looked for in a link, or opened in the web mall, which has pages of its own. */
const isForeign = node => !!node && (['includes', 'useHybridOpen'].includes(node.callee?.property?.name ?? node.callee?.name) || isForeign(node.parent))

/** @type {import('eslint').Rule.RuleModule} */
export const addresses = {
  meta: { type: 'problem', schema: [], messages: { unknown: '{{path}} is not in src/pages.json.', standIn: 'Only the stand-in service has it: a picture of our own lies in src/static.' } },
  create(context) {
    // Addresses travel through constants and tables, so every text that looks like one is checked.
    function check(node, text) {
      const path = typeof text === 'string' && text.match(/^(\/[\w/-]*\w)(?:\?|$)/)?.[1]
      if (path && !known.has(path) && !isForeign(node) && (/^\/(?:pages|subPackages|public|devTools)\/.+\//.test(path) || isTarget(node)))
        context.report({ node, messageId: 'unknown', data: { path } })
      // The gallery is in no release.
      if (typeof text === 'string' && text.startsWith('/pictures/') && !/\bapp.gallery\b/.test(context.filename))
        context.report({ node, messageId: 'standIn' })
    }

    const visitor = {
      'Literal, VLiteral': node => check(node, node.value),
      'TemplateLiteral': node => check(node, node.quasis.map(({ value }) => value.cooked).join('*')),
    }
    return context.sourceCode.parserServices?.defineTemplateBodyVisitor?.(visitor, visitor) ?? visitor
  },
}
