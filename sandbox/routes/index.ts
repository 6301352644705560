import type { FastifyInstance } from 'fastify'
import type { World } from '../world'
import { account } from './account'
import { addresses } from './addresses'
import { advertising } from './advertising'
import { appeals } from './appeals'
import { articles } from './articles'
import { cart } from './cart'
import { codes } from './codes'
import { collections } from './collections'
import { coupons } from './coupons'
import { footprints } from './footprints'
import { home } from './home'
import { members } from './members'
import { productDetails } from './productDetails'
import { products } from './products'
import { search } from './search'
import { sellers } from './sellers'
import { settings } from './settings'
import { sharing } from './sharing'
import { sites } from './sites'
import { translation } from './translation'
import { uploads } from './uploads'

/** Registers the endpoints of one family; the world is asked for at each call, since a test may reset it. */
export type Routes = (server: FastifyInstance, world: () => World) => void

export const routes: Routes[] = [account, addresses, advertising, appeals, articles, cart, codes, collections, coupons, footprints, home, members, productDetails, products, search, sellers, settings, sharing, sites, translation, uploads]
