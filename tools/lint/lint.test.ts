/*
 * Lints small pieces of code with the project's own ESLint settings and expects each to break the
 * rule named beside it. This proves that the rules are switched on for those folders, not only
 * that they work. The paths needn't exist: they decide which settings apply and where the house
 * rules place the code.
 */
import { ESLint } from 'eslint'
import { expect, it } from 'vitest'

/**
 * Path, code and rule. A rule named here also passes the filter below, so a new case needs no
 * other change.
 */
const cases = [
  ['src/features/cart/Try.vue', '<template>\n  <app-icno />\n</template>', 'vue/no-undef-components'],
  ['src/features/cart/Try.vue', '<template>\n  <view @tap="uigo(`/pages/no/page?id=1`)" />\n</template>', 'house/addresses'],
  ['src/features/cart/try.ts', 'uigo({ path: \'/cart\' })', 'house/addresses'],
  ['src/config/try.ts', 'export const code = \'/pictures/codes/1.svg\'', 'house/addresses'],
  ['src/features/cart/try.ts', 'import \'../home/gesture\'', 'house/layers'],
  ['src/features/cart/try.ts', 'import \'../../../sandbox/service\'', 'house/layers'],
  ['src/features/cart/try.ts', 'console.log(document.title)', 'no-restricted-globals'],
  ['src/store/try.ts', 'import \'@/modules/payment/pay\'', 'house/layers'],
  ['src/domain/try.ts', 'import \'vue\'', 'house/layers'],
  ['src/domain/try.ts', 'uni.navigateBack()', 'no-restricted-globals'],
  ['src/helpers/try.ts', 'export const one = 1', 'house/layers'],
] as const

// The other rules would take most of the time.
const eslint = new ESLint({ ruleFilter: ({ ruleId }) => cases.some(([,, rule]) => rule === ruleId) })

// Other complaints may stand beside the expected one, and which of a rule's messages it was isn't
// checked.
it.each(cases)('%s may not say %j', async (filePath, code, rule) => {
  const [{ messages }] = await eslint.lintText(`${code}\n`, { filePath })
  expect(messages.map(({ ruleId }) => ruleId)).toContain(rule)
}, 120_000)
