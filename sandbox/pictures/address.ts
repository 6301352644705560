export const kinds = [
  'camera',
  'lens',
  'watch',
  'sneaker',
  'handbag',
  'figure',
  'plush',
  'manga',
  'console',
  'cartridge',
  'card',
  'guitar',
  'kimono',
  'teapot',
  'bowl',
  'headphones',
  'keyboard',
  'vinyl',
  'perfume',
  'lipstick',
  'jacket',
  'tshirt',
  'dress',
  'hat',
  'sunglasses',
  'ring',
  'wallet',
  'backpack',
  'doll',
  'car',
  'train',
  'reel',
  'golf',
  'snack',
  'matcha',
  'bicycle',
  'lamp',
  'pen',
  'badge',
  'robot',
] as const

export type Kind = typeof kinds[number]
export type Shape = 'square' | 'portrait' | 'landscape'

/** The address of a drawn product; every seed is another offer of the same kind. */
export const pictureUrl = (kind: Kind, seed: number, shape: Shape = 'square') => `/pictures/goods/${kind}-${seed}-${shape}.svg`

/** A few seconds of film, for the one offer that has a video. */
export const clipUrl = '/pictures/clip.mp4'
