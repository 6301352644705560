/** Milliseconds for measuring how long something takes, with fractions where the engine has them. */
export const preciseNow = () => typeof performance === 'undefined' ? Date.now() : performance.now()
