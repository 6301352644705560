import process from 'node:process'
import { startService } from '../sandbox/service'
import { theCode } from '../sandbox/world/codes'
import { greet } from '../sandbox/world/greetings'
import { demoAccount } from '../sandbox/world/users'
import { build } from './build'
import { readSettings } from './settings'

const firstPort = 8100
const lastPort = 8199

/** Where a phone package that was built for this machine looks for it; else nobody outside reaches the service. */
const phonesAddress = process.env.BRISOMA_SANDBOX_HOST
const host = phonesAddress ? new URL(phonesAddress).hostname : undefined

/** Takes the first free port, so that several checkouts can run side by side. */
async function startOnFreePort(client: string) {
  for (let port = firstPort; port <= lastPort; port++) {
    try {
      return await startService({ client, port, host, signKey: readSettings().BRISOMA_SIGN_KEY })
    }
    catch (error) {
      if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE')
        throw error
    }
  }
  throw new Error(`All ports from ${firstPort} to ${lastPort} are taken.`)
}

/** `npm start`: the client and its stand-in service, ready in a browser. */
export default async function start() {
  console.log('Building the client …')
  const service = await startOnFreePort(await build('h5'))
  greet(service.world)
  console.log(`
  Brisoma is running:  ${service.address}
  Demo account:        ${demoAccount.phone}, password ${demoAccount.password}
  Its pay password:    ${demoAccount.payPassword}
  Every code sent:     ${theCode}

  A wide window shows it in the frame of a phone. Ctrl+C ends it.
`)
  process.on('SIGINT', () => process.exit())
}
