import type { FastifyInstance } from 'fastify'
import type { World } from '../world'
import { account } from './account'
import { addresses } from './addresses'
import { advertising } from './advertising'
import { articles } from './articles'
import { codes } from './codes'
import { collections } from './collections'
import { coupons } from './coupons'
import { home } from './home'
import { members } from './members'
import { products } from './products'
import { search } from './search'
import { settings } from './settings'
import { sites } from './sites'
import { translation } from './translation'
import { uploads } from './uploads'

/** Registers the endpoints of one family; the world is asked for at each call, since a test may reset it. */
export type Routes = (server: FastifyInstance, world: () => World) => void

export const routes: Routes[] = [account, addresses, advertising, articles, codes, collections, coupons, home, members, products, search, settings, sites, translation, uploads]
