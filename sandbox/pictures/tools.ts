/*
 * Draws a 200 by 200 picture for each icon that has a colour here: the icon in white on an emblem
 * of that colour. The keys of `colours` decide which names exist, for the address at compile time
 * and for the picture at run time.
 */
import type { Icon } from '@/components/app-icon/icons'
import { drawIcon } from '../../tools/icons'
import { sheet } from './kit/svg'
import { emblem } from './sites'

const colours = {
  'map-pin': '#4f7fe0',
  'ticket-percent': '#ff5c73',
  'bell-ring': '#f2a03d',
  'message-circle': '#35a46c',
  'gift': '#e8554f',
  'sparkles': '#c0549f',
  'calculator': '#2fa8a0',
  'lightbulb': '#f2a03d',
  'headset': '#4f7fe0',
  'clipboard-list': '#7a5bd0',
  'pencil': '#35a46c',
  'info': '#39506f',
  'calendar-check': '#e2703a',
  'gavel': '#7a5bd0',
  'badge-percent': '#f0708f',
  'store': '#4f7fe0',
  'smartphone': '#e8554f',
  'shopping-bag': '#f2a03d',
  'download': '#35a46c',
} satisfies Partial<Record<Icon, string>>

type Tool = keyof typeof colours

export const toolUrl = (name: Tool) => `/pictures/tools/${name}.svg`

/**
 * An own-property check keeps inherited names such as `toString` out. Starting at -56 with a width
 * of 112 centres the icon on 0 0.
 */
export const toolPicture = (name: string) => Object.hasOwn(colours, name)
  ? sheet([200, 200], emblem(colours[name as Tool], drawIcon(name as Tool).replace('<svg', '<svg x="-56" y="-56" width="112" height="112"').replaceAll('currentColor', '#fff')))
  : undefined
