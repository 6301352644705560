/** The files of `static/drawings`. */
export type Drawing = 'cart' | 'collection' | 'construction' | 'coupons' | 'empty' | 'failure' | 'gone' | 'loading' | 'login' | 'maintenance' | 'messages' | 'network' | 'orders' | 'search' | 'success'
