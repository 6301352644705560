import ts from 'typescript'
import { expect, it } from 'vitest'
import { siteProblems } from './sites'

it('refuses every comparison that knows only one spelling of a site', () => {
  const right = [
    `told === ''`,
    `told === other`,
    `code === 'MERCARI'`,
    `code !== code`,
    `entry === 'mercari'`,
    `['RAKUMA', 'MAGI'].includes(code)`,
  ]
  const wrong = [
    `told === 'mercari'`,
    `'MERCARI' !== told`,
    `told === code`,
    `code === 'mercari'`,
    `['RAKUMA', 'MAGI'].includes(told)`,
    `list.includes(told)`,
    `() => { switch (told) { case 'RAKUMA': } }`,
  ]
  const names = `declare const told: string, other: string, code: Uppercase<string>, entry: 'mercari' | 'category'; const list = ['RAKUMA']`
  const source = ts.createSourceFile('trial.ts', [names, ...right, ...wrong].join('\n;'), ts.ScriptTarget.ES2020, true)
  const host = ts.createCompilerHost({})
  const program = ts.createProgram(['trial.ts'], { types: [] }, { ...host, getSourceFile: (file, ...rest) => file === 'trial.ts' ? source : host.getSourceFile(file, ...rest) })

  const lines = siteProblems(program.getTypeChecker(), source).map(({ start }) => source.getLineAndCharacterOfPosition(start!).line)
  expect(lines).toEqual(wrong.map((_, place) => 1 + right.length + place))
})
