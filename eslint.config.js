/*
 * Sets the lint rules that keep the layers of src apart: code outside src/platform may not name
 * the globals of a browser, and src/domain may name neither those nor the framework's. The blocks
 * apply in order, and where two of them set the same rule for a file, the later one counts. Tests
 * are left out of the bans on globals and addresses, but not of the layer check.
 */
import antfu from '@antfu/eslint-config'
import { addresses } from './tools/lint/addresses.js'
import { layers } from './tools/lint/layers.js'
import { knownTags } from './tools/lint/tags.js'

/**
 * Splits the names at single spaces, one entry per name with the shared message, in the form that
 * no-restricted-globals takes.
 */
const restricted = (message, names) => names.split(' ').map(name => ({ name, message }))
const webGlobals = restricted(
  'Phones run the client without it: put it behind a function in src/platform.',
  'window self document location history navigator screen localStorage sessionStorage fetch XMLHttpRequest WebSocket URL URLSearchParams Blob File FileReader FormData Image Audio DOMParser TextEncoder TextDecoder AbortController Intl atob btoa crypto performance structuredClone requestAnimationFrame cancelAnimationFrame requestIdleCallback getComputedStyle matchMedia IntersectionObserver ResizeObserver MutationObserver addEventListener removeEventListener innerWidth innerHeight alert confirm prompt open close event name',
)
/**
 * The domain block lists these beside webGlobals, because its options replace the earlier list for
 * the same rule; alone they would let the browser's names through.
 */
const frameworkGlobals = restricted('domain knows no framework, storage or network.', 'uni plus getApp getCurrentPages')

export default antfu(
  {
    vue: true,
    typescript: true,
    markdown: false,
    ignores: ['.out/**', 'src/pages.json'],
  },
  {
    files: ['src/**/*.{ts,vue}'],
    plugins: { house: { rules: { addresses, layers } } },
    rules: {
      'house/layers': 'error',
      'vue/no-undef-components': ['error', { ignorePatterns: knownTags.map(tag => `^${tag}$`) }],
      'no-restricted-syntax': ['error', 'TSEnumDeclaration[const=true]', 'TSExportAssignment', {
        selector: 'MemberExpression[object.callee.name="nextTick"]',
        message: 'On iPhones it is no whole promise, and can only be awaited.',
      }],
    },
  },
  {
    files: ['src/**/*.{ts,vue}'],
    ignores: ['**/*.test.ts'],
    rules: { 'house/addresses': 'error' },
  },
  {
    files: ['src/**/*.{ts,vue}'],
    ignores: ['src/platform/**', '**/*.test.ts'],
    rules: { 'no-restricted-globals': ['error', ...webGlobals] },
  },
  {
    files: ['src/domain/**/*.ts'],
    ignores: ['**/*.test.ts'],
    rules: { 'no-restricted-globals': ['error', ...webGlobals, ...frameworkGlobals] },
  },
  {
    rules: {
      'no-console': 'off',
      'no-empty-pattern': ['error', { allowObjectPatternsAsParameters: true }],
      'antfu/top-level-function': 'off',
      'antfu/no-top-level-await': 'off',
    },
  },
)
