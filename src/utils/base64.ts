const alphabet = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/'

/** For texts whose characters are bytes; phones have neither `btoa` nor `atob`. See `utf8` for all others. */
export const Base64 = {
  base64encode: (text: string) => text.replace(/[\s\S]{1,3}/g, (group) => {
    const bits = [0, 1, 2].reduce((bits, place) => bits << 8 | group.charCodeAt(place) & 255, 0)
    const digits = [18, 12, 6, 0].map(shift => alphabet[bits >> shift & 63]).join('')
    return digits.slice(0, group.length + 1).padEnd(4, '=')
  }),

  base64decode: (text: string) => text.replace(/=/g, '').replace(/[\s\S]{1,4}/g, (group) => {
    const bits = [0, 1, 2, 3].reduce((bits, place) => bits << 6 | Math.max(0, alphabet.indexOf(group.charAt(place) || 'A')), 0)
    return String.fromCharCode(bits >> 16, bits >> 8 & 255, bits & 255).slice(0, group.length - 1)
  }),
}

/** A text as its bytes in UTF-8, each as one character. */
export const utf8 = (text: string) =>
  encodeURIComponent(text).replace(/%(..)/g, (_, byte: string) => String.fromCharCode(Number.parseInt(byte, 16)))

/** The same as numbers; phones have no `TextEncoder`. */
export const utf8Bytes = (text: string) => Uint8Array.from(utf8(text), byte => byte.charCodeAt(0))
