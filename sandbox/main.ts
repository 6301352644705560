/*
 * Starts the service with the environment's port and signing key, then greets its world.
 */
import process from 'node:process'
import { startService } from './service'
import { greet } from './world/greetings'

const service = await startService({ port: Number(process.env.PORT) || 0, signKey: process.env.BRISOMA_SIGN_KEY })
greet(service.world)
