// Arithmetic on decimal numbers as people write them: 0.1 and 0.2 make 0.3. A text counts as the number that it begins with.

type Operand = number | string

/** A number's digits, and how many of them stand behind the point; small numbers are written as "1e-7". */
export function digitsOf(value: Operand) {
  const [mantissa, exponent = '0'] = String(Number.parseFloat(String(value))).split('e')
  const [whole, fraction = ''] = mantissa.split('.')
  return { digits: Number(whole + fraction), decimals: fraction.length - Number(exponent) }
}

/** Both as whole numbers of the finer one's unit. */
function aligned(a: Operand, b: Operand) {
  const decimals = Math.max(0, digitsOf(a).decimals, digitsOf(b).decimals)
  const unit = 10 ** decimals
  return { first: Mul(a, unit), second: Mul(b, unit), unit, decimals }
}

export function Mul(a: Operand, b: Operand): number {
  const [one, other] = [digitsOf(a), digitsOf(b)]
  const decimals = one.decimals + other.decimals
  const digits = one.digits * other.digits
  // Powers below 1 aren't exact.
  return decimals < 0 ? digits * 10 ** -decimals : digits / 10 ** decimals
}

export function Div(a: Operand, b: Operand): number {
  const { first, second } = aligned(a, b)
  return first / second
}

export function Add(a: Operand, b: Operand): number {
  const { first, second, unit } = aligned(a, b)
  return (first + second) / unit
}

/** A text, with as many decimals as the finer one has. */
export function Sub(a: Operand, b: Operand): string {
  const { first, second, unit, decimals } = aligned(a, b)
  return ((first - second) / unit).toFixed(decimals)
}

/** What is missing counts as 0. */
export const Sum = (amounts: unknown[]) => amounts.reduce<number>((total, amount) => Add(total, Number.parseFloat(String(amount)) || 0), 0)
