/** Where other businesses write to. */
export const BUSINESS_EMAIL = 'business@brisoma.example'

/** Under which the authorities have the client on file. */
export const FILING_NUMBER = '沪ICP备00000000号-1A'
