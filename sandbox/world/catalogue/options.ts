import type { Option } from '.'
import type { Text } from '../translation'

const asIs = (value: string): Text => [value, value]

export const colours: Option = {
  name: ['カラー', '颜色'],
  values: [['ブラック', '黑色'], ['アイボリー', '象牙白'], ['ネイビー', '藏青色'], ['くすみピンク', '灰粉色']],
}

export const sizes: Option = { name: ['サイズ', '尺码'], values: ['S', 'M', 'L', 'XL'].map(asIs) }

export const shoeSizes: Option = { name: ['サイズ', '尺码'], values: ['23.5cm', '24.5cm', '25.5cm', '26.5cm', '27.5cm'].map(asIs) }

export const characters: Option = {
  name: ['キャラクター', '角色'],
  values: [['星野ミオ', '星野澪'], ['夜月ルカ', '夜月琉夏'], ['白峰シオン', '白峰诗音'], ['ノワール', '诺瓦尔'], ['ぽてまる', '波特丸']],
}

export const flavours: Option = {
  name: ['味', '口味'],
  values: [['いちご', '草莓'], ['抹茶', '抹茶'], ['塩キャラメル', '海盐焦糖']],
}
