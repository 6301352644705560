import { uigo } from './uigo'

/** Goes back to that page when this one lies right above it, and else shows it in place of this one. */
export function returnTo(path: string, data?: Record<string, unknown>) {
  const isBelow = `/${getCurrentPages().at(-2)?.route}` === path
  uigo(isBelow ? 'back' : { type: 'closePageGo', path, data })
}
