import type { Server } from 'node:net'
import { createServer } from 'node:net'
import { availableParallelism } from 'node:os'
import process from 'node:process'
import { setTimeout as sleep } from 'node:timers/promises'

// A slot is a local port: all checkouts see the same ones, and the system frees it however its holder ends.
const firstPort = 8240
const slots = Number(process.env.BRISOMA_SLOTS) || Math.max(2, Math.round(availableParallelism() * 0.6))

const tryPort = (port: number) => new Promise<Server | undefined>((done, fail) => {
  const server = createServer()
  server.once('error', (error: NodeJS.ErrnoException) => error.code === 'EADDRINUSE' ? done(undefined) : fail(error))
  server.listen(port, '127.0.0.1', () => done(server))
})

async function takeSlot(): Promise<Server> {
  for (let round = 0; ; round++) {
    for (let slot = 0; slot < slots; slot++) {
      const server = await tryPort(firstPort + slot)
      if (server)
        return server
    }
    // Who has waited longer asks more often, and so is likely to be next.
    await sleep(Math.max(50, 1000 - round * 50))
  }
}

/** Does heavy work once this machine has room for it. The work must not ask for a second slot. */
export async function inSlot<T>(work: () => Promise<T>): Promise<T> {
  const slot = await takeSlot()
  try {
    return await work()
  }
  finally {
    slot.close()
  }
}
