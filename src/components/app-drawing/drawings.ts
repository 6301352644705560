/** The files of `static/drawings`. */
export type Drawing = 'birthday' | 'cart' | 'collection' | 'construction' | 'coupons' | 'dolls' | 'empty' | 'failure' | 'gift' | 'gone' | 'loading' | 'login' | 'maintenance' | 'messages' | 'network' | 'orders' | 'picture' | 'rocket' | 'search' | 'success' | 'trophy'
