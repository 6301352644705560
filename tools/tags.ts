import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'

const folder = 'src/components'
const file = `${folder}/tags.d.ts`

const pascalCase = (tag: string) => tag.replace(/(?:^|-)(\w)/g, (_, letter) => letter.toUpperCase())

/** Tells the type checker of the widgets that templates find by their tags, so that their properties are checked. */
export function writeTagTypes() {
  const tags = readdirSync(folder).filter(tag => existsSync(`${folder}/${tag}/${tag}.vue`))
  const text = `// Written by tools/tags.ts whenever a command runs.
declare module 'vue' {
  interface GlobalComponents {
${tags.map(tag => `    ${pascalCase(tag)}: typeof import('./${tag}/${tag}.vue')['default']`).join('\n')}
  }
}

export {}
`
  if (!existsSync(file) || readFileSync(file, 'utf8') !== text)
    writeFileSync(file, text)
}
