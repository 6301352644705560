import { sandboxHost } from './hosts'
import { getStorageSync } from './storage'

const MAIN = sandboxHost || 'https://img.brisoma.example'
/** Both fetch pictures of the marketplaces for us. */
const IMAGES_1 = 'https://img1.brisoma.example'
const PROXY = 'https://img-proxy.brisoma.example'
const MALL_1 = 'https://mall-img1.brisoma.example'
const MALL_2 = 'https://mall-img2.brisoma.example'

/** An address with one of these in it loads as it is. */
const keptHosts = [
  ...[MAIN, IMAGES_1, PROXY, MALL_1, MALL_2].map(host => host.split('//')[1]),
  'img2.brisoma.example',
  'files.brisoma.example',
  'test-files.brisoma.example',
  'img1.pictures.example',
  'img2.pictures.example',
  'img.animate.example',
  'img.auctions.example',
  'assets.mercari-shops.example',
  'img.used-goods.example',
  'img.camera-shop.example',
  'img.sanrio.example',
]

const proxiedHosts = [
  'img.tower-records.example',
  'img.mandarake.example',
  'img.grail.example',
  'thumbnail.rakuten.example',
  'pictures.auctions.example',
  'static.yahoo-japan.example',
  'names.yahoo-japan.example',
  'cdn.surugaya.example',
  'media.amazon.example',
  'img.lashinbang.example',
  'img.amnibus.example',
  'tokyo.amazon-store.example',
  'storage.google.example',
  'cdn.bandai.example',
  'cdn.shops.example',
  'cdn.gamers.example',
  'www.gamers.example',
  'img.2ndstreet.example',
  'shop.pattythree.example',
  'store.kadokawa.example',
  'cdn.kadokawa.example',
  'store.square-enix.example',
  'store.toho-animation.example',
  'shop.sundrug.example',
  'jump.shueisha.example',
  'media.bunjang.example',
]

/** Where pictures lie, and from where they load faster or at all; the first that fits counts. */
const roads = [
  ['https://mall-1.buckets.example', MALL_1],
  ['http://mall-1.buckets.example', MALL_1],
  ['https://mall-2.buckets.example', MALL_2],
  ['http://mall-2.buckets.example', MALL_2],
  ['https://img.mercari.example', `${IMAGES_1}/mercari-cdn`],
  ['https://admin-api.brisoma.example', `${IMAGES_1}/Zorvik-mall-cdn`],
  ['https://surugaya.example', `${IMAGES_1}/suruga-cdn`],
  ['https://img.rakuma.example', `${IMAGES_1}/fril-cdn`],
  ...proxiedHosts.map(host => [`https://${host}`, `${PROXY}/${host}`]),
]

/** What is on the device already: packaged with the client, just chosen, or drawn. */
const isLocal = (address: string) => /^(?:\/static\/|_doc\/|(?:data|blob|file):)/.test(address)

/** The language stays while the client runs, and asking the storage for each picture of a list takes long. */
let isChinese: boolean

/** What the birthday card plays. */
export const BIRTHDAY_MUSIC_URL = `${MAIN}/mp/mp3/sr_music.mp3`

/** From where the client loads a picture that the service or a marketplace names. */
export function cdnUrl(address: unknown): string {
  if (typeof address !== 'string' || !address)
    return ''
  isChinese ||= getStorageSync('lang') === 'chs'
  if (isLocal(address) || !isChinese || keptHosts.some(host => address.includes(host)))
    return address
  const road = roads.find(([from]) => address.includes(from))
  // The main host also fetches complete addresses.
  return road ? address.replace(road[0], road[1]) : `${MAIN}/${address}`
}

/** Shown where there is no picture, and where one can't be had. */
export const missingPicture = '/static/drawings/picture.svg'

/** The same for a place that is never empty. */
export const pictureFor = (address: unknown) => cdnUrl(address) || missingPicture

/** The same address under HTTPS, as what leaves the client has to be. */
export const setDomain = (address: string) => address.includes('https://') ? address : address.replace('http://', 'https://')
