import type { Offer } from './offer'
import { firstOffers } from './offers'

/** What searches can be narrowed by, beyond what an offer itself tells. */
export const colours = [
  ['黑色', '#000000'],
  ['白色', '#ffffff'],
  ['灰色', '#9e9e9e'],
  ['棕色', '#8d5a2b'],
  ['红色', '#e53935'],
  ['粉色', '#f8a5c2'],
  ['黄色', '#fdd835'],
  ['绿色', '#43a047'],
  ['蓝色', '#1e88e5'],
].map(([name, rgb], place) => ({ id: 101 + place, name, rgb }))

export const colourOf = ({ number }: Offer) => colours[number % colours.length]

const brandNames = [...new Set(firstOffers.map(({ brand }) => brand))]

const latinNames: Partial<Record<string, string>> = {
  ミノワ: 'Minowa',
  ハヤテ: 'Hayate',
  ソルベット: 'Sorbet',
  カゼノマ: 'Kazenoma',
  ネオピクス: 'Neopix',
  オトノワ: 'Otonowa',
  ハナイロ: 'Hanairo',
  セイラン: 'Seiran',
  カチリ: 'Kachiri',
  ヤマアイ: 'Yamaai',
  こねこ郵便局: 'Koneko Post Office',
  星屑クロニクル: 'Hoshikuzu Chronicle',
  月影探偵団: 'Tsukikage Detectives',
}

/** On Animate these are the titles. Those without a name in Latin letters stand under "#". */
export const brandOf = ({ brand }: Offer) => ({ id: 1 + brandNames.indexOf(brand), name: brand, subname: latinNames[brand] ?? brand })

/** Beside its id, Rakuma knows a brand by its page and ZOZOTOWN by a name for addresses. */
export const brandPathOf = ({ id }: { id: number | string }) => `/brand/${id}`
export const brandFileNameOf = ({ subname }: { subname: string }) => subname.toLowerCase().replace(/\W+/g, '') || subname

export const voiceActors = ['Aoyama Rin', 'Hoshino Kaede', 'Kirishima Sou', 'Minase Towa', 'Shiina Haru'].map((name, place) => ({ id: 9001 + place, name }))

export const voiceActorOf = ({ number }: Offer) => voiceActors[number % voiceActors.length]

/** What a site asks for it now: the bid where it can't be bought at once. */
export const askedFor = ({ price, auction }: Offer) => price || auction?.price || 0

/** Words that the service refuses to search for. */
export const blockedWords = ['枪支', '毒品']
