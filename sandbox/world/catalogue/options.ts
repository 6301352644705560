/*
 * Defines the choices of colour, size, design and amount that shelves of goods can share, each
 * text as a Japanese and Chinese pair.
 */
import type { Option } from '.'
import type { Text } from '../translation'

/**
 * For values that read the same in both languages, such as 'M', which becomes ['M', 'M'].
 */
const asIs = (value: string): Text => [value, value]

export const colours: Option = {
  name: ['カラー', '颜色'],
  values: [['ブラック', '黑色'], ['アイボリー', '象牙白'], ['ネイビー', '藏青色'], ['くすみピンク', '灰粉色']],
}

export const sizes: Option = { name: ['サイズ', '尺码'], values: ['S', 'M', 'L', 'XL'].map(asIs) }

export const shoeSizes: Option = { name: ['サイズ', '尺码'], values: ['23.5cm', '24.5cm', '25.5cm', '26.5cm', '27.5cm'].map(asIs) }

export const designs: Option = {
  name: ['デザイン', '款式'],
  values: [['Aタイプ', 'A款'], ['Bタイプ', 'B款'], ['Cタイプ', 'C款']],
}

export const amounts: Option = {
  name: ['内容量', '规格'],
  values: [['1袋', '1袋'], ['2袋セット', '2袋装'], ['5袋セット', '5袋装']],
}
