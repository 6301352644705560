import { cdnUrl } from '@/config/pictures'

/** The style that stretches a picture of the service over an element. */
export const stretched = (picture?: string) =>
  picture ? { backgroundImage: `url(${JSON.stringify(cdnUrl(picture))})`, backgroundSize: '100% 100%' } : {}
