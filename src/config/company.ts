/** Where other businesses write to. */
export const BUSINESS_EMAIL = 'business@brisoma.example'

/** The company's profile, which members follow for growth value. */
export const OFFICIAL_PROFILE_URL = 'https://www.xiaohongshu.example/user/profile/brisoma'

/** Under which the authorities have the client on file. */
export const FILING_NUMBER = '沪ICP备00000000号-1A'
