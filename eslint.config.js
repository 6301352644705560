import antfu from '@antfu/eslint-config'
import { layers } from './tools/lint/layers.js'

export default antfu(
  {
    vue: true,
    typescript: true,
    markdown: false,
    ignores: ['.out/**', 'src/pages.json'],
  },
  {
    files: ['src/**/*.{ts,vue}'],
    plugins: { house: { rules: { layers } } },
    rules: { 'house/layers': 'error' },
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
