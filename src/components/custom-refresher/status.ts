/** How far a pull has come. */
export type RefreshStatus = 'default' | 'release-to-refresh' | 'loading' | 'complete'
