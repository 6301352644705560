/** Users who get no token for a card that is typed into the client. */
export const cardPayRefusedUserIds = [4127]
