/** One small, coherent world: what one call changes, the next one shows. */
export function createWorld() {
  return {}
}

export type World = ReturnType<typeof createWorld>
