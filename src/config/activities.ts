export const rankClimbingPage = '/pages/activity/rank_climbing/index'

/** Pictures on the image host: of shared cards, and the code of the staff's account that hands out red-envelope covers. */
export const RANK_SHARE_PICTURE = 'mp/static/rankClimbing/new_share.png'
export const INVITE_SHARE_PICTURE = 'mp/static/activity/invite_share.png'
export const WELFARE_QR_CODE = 'mp/static/activity/welfare_code.png'

/** Where the staff tell news while the service is closed. */
export const SOCIAL_PROFILE = 'https://social.example/brisoma'
