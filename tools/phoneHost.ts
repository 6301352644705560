/** Tests and pictures build the phone package for this host, and put in that of their own stand-in service when they load it. */
export const hostPlaceholder = 'http://stand-in.invalid'
