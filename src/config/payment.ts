/** Users who get no token for a card that is typed into the client. */
export const cardPayRefusedUserIds = [4127]

/** Off, the pay password is typed on a digit pad of the client's own. */
export const USE_SYSTEM_KEYBOARD = true
