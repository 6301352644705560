/** The address of the page in front, without a leading slash. */
export const topPage = () => getCurrentPages().slice(-1)[0]?.route ?? ''
