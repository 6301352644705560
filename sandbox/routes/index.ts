import type { FastifyInstance } from 'fastify'
import type { World } from '../world'
import { readdirSync } from 'node:fs'
import { basename } from 'node:path'

/** Registers the endpoints of one family; the world is asked for at each call, since a test may reset it. */
export type Routes = (server: FastifyInstance, world: () => World) => void

/** Every file in this folder or below it is a family, and exports its `Routes` under its own name. */
export async function loadRoutes(): Promise<Routes[]> {
  const files = (readdirSync(new URL('.', import.meta.url), { recursive: true }) as string[])
    .filter(file => file.endsWith('.ts') && !file.endsWith('.test.ts') && file !== 'index.ts')
    .sort()
  const families: Routes[] = []
  for (const file of files) {
    const name = basename(file, '.ts')
    const exported = await import(/* @vite-ignore */ new URL(file, import.meta.url).href)
    if (!exported[name])
      throw new Error(`sandbox/routes/${file} must export its routes as "${name}". What several families share belongs into sandbox/ or sandbox/records/.`)
    families.push(exported[name])
  }
  return families
}
