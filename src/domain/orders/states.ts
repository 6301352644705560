// The numbers by which the service tells how far an order is. Each scale is its own.

export const OrderStatus = { buying: 0, onItsWay: 1, received: 2, completed: 3, atWarehouse: 6 } as const

/** Of an order's money. `inPart` leaves the rest of the order alive. */
export const RefundStatus = { none: 0, pending: 1, done: 2, inProgress: 3, inPart: 4 } as const

/** How far a line's purchase from its seller is. The last three are named after what the client makes of them: a colour, a button. */
export const PurchaseStatus = { bought: 1, buying: 2, failed: 3, caution: 4, notice: 5, refundable: 7 } as const

/** Of the parcel that the forwarding service sends on to the user. */
export const ParcelStatus = {
  stored: 3,
  unpaid: 5,
  toSend: 7,
  /** Further services are to be done to it first. */
  toServe: 8,
  abnormal: 11,
  sent: 21,
  /** The user has to settle something before it goes on. */
  held: 41,
  toProcess: 43,
  signedFor: 44,
  processing: 45,
  /** It lies there, and can be sent on. */
  ready: 46,
} as const
