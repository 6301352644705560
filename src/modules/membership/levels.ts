/*
 * Turns a member's grade into colours, for two designs that each have their own tables. A table is
 * indexed by grade - 1, and its first entry stands in for a grade it doesn't have. levelStyle
 * joins levelLook and levelHead into CSS variables, and classicStyle does the same from
 * classicLook alone. Both use the same variable names, so what is drawn with them can take either
 * palette, except that only levelStyle sets `--level-card`.
 */
import { withOpacity } from '@/utils/colour'

/** The colours of the member levels, from V1 on. */
const looks = [
  { text: '#D47C63', chip: 'rgba(212, 124, 99, 0.16)', button: '#D47C63', ground: '#fbe3d9' },
  { text: '#F3A200', chip: 'rgba(255, 151, 17, 0.16)', button: '#FFB92F', ground: '#ffeec7' },
  { text: '#25A4FF', chip: 'rgba(46, 182, 255, 0.16)', button: '#508AE2', ground: '#d5ebff' },
  { text: '#B99560', chip: 'rgba(185, 149, 96, 0.16)', button: '#C59B5D', ground: '#f2e5cd' },
  { text: '#DF5C7F', chip: 'rgba(253, 108, 146, 0.16)', button: '#5B182A', ground: '#fddbe4' },
  { text: '#8C7ADB', chip: 'rgba(171, 150, 255, 0.16)', button: '#2A1C64', ground: '#e3dcff' },
  { text: '#A57F4B', chip: 'rgba(255, 151, 17, 0.16)', button: '#8F5A3D', ground: '#f0d9b5' },
]

/**
 * Grade 1 reads index 0. A missing grade counts as 1, while 0 or 8 falls outside the seven entries
 * and also gets the first look.
 */
export const levelLook = (grade = 1) => looks[grade - 1] ?? looks[0]

/** The heads of the member pages: their ground, the letters and the glow on it, and the metal of the level's card. */
const heads = [
  { ground: '#FFE3E3', ink: '#333333', glow: '#FFC0B4', icon: '#FFEFEF', card: ['#FFF3EE', '#F9BDA8'] },
  { ground: '#FFEDB0', ink: '#321D00', glow: '#FFD666', icon: '#FFF7C7', card: ['#FFFBE0', '#FFD45E'] },
  { ground: '#D7E5FD', ink: '#1B314D', glow: '#A5C6FF', icon: '#E6EFFF', card: ['#F3F8FF', '#9FC3FA'] },
  { ground: '#FFE097', ink: '#321D00', glow: '#FFC052', icon: '#FFEED1', card: ['#FFF6DC', '#EDB75A'] },
  { ground: '#170C0D', ink: '#FFD8DF', glow: '#7A2239', icon: '#020101', card: ['#6E2438', '#2A1016'] },
  { ground: '#100C21', ink: '#EDE3CD', glow: '#43309A', icon: '#020101', card: ['#41308F', '#191238'] },
  { ground: '#020101', ink: '#FFDEB1', glow: '#6B4420', icon: '#020101', card: ['#54391F', '#17110B'] },
]

/**
 * The fallback is chosen before the spread, so the result has every colour even for an unknown
 * grade. The entries for grades 5 to 7 have near-black grounds with pale ink, which is what
 * `isDark` stands for; keep the threshold in step with the table.
 */
export const levelHead = (grade: number) => ({ ...heads[grade - 1] ?? heads[0], isDark: grade >= 5 })

/** The same as variables, for all that stands on a page of the level. */
export function levelStyle(grade: number) {
  const { ground, ink, glow, icon, card, isDark } = levelHead(grade)
  const look = levelLook(grade)
  // On dark heads the icon takes the ink, since a button colour such as #5B182A of grade 5 would
  // hardly show on a tile that begins at #020101. Light heads have a flat tile and can use the
  // button colour.
  return {
    '--level-ground': ground,
    '--level-ink': ink,
    '--level-glow': glow,
    '--level-card': `linear-gradient(120deg, ${card.join(', ')})`,
    '--level-accent': look.text,
    '--level-pale': look.chip,
    '--level-tile': isDark ? `linear-gradient(226deg, ${icon} 15%, #383030 85%)` : icon,
    '--level-icon': isDark ? ink : look.button,
  }
}

/** The classic centre has a palette of its own. */
const classicLooks = [
  { tint: '#FFECEE', dot: '#FF8CAD', text: '#930A14', track: '#FFA5AE', fill: '#EB6875', note: '#333333' },
  { tint: '#D3FCE8', dot: '#62D0A4', text: '#3E6354', track: '#79E1BF', fill: '#49B08F', note: '#2D443B' },
  { tint: '#CEFAF8', dot: '#61CECE', text: '#3C5E5E', track: '#2AC7CE', fill: '#139898', note: '#2E4646' },
  { tint: '#FADBCA', dot: '#FFA56D', text: '#965300', track: '#F9AF81', fill: '#965300', note: '#754100' },
  { tint: '#C9ECFF', dot: '#4DB8F1', text: '#006296', track: '#4EB5EB', fill: '#006296', note: '#004C75' },
  { tint: '#E5CEFF', dot: '#A251F3', text: '#400081', track: '#9D52EA', fill: '#400081', note: '#35006C' },
  { tint: '#2F170C', dot: '#FF3D58', text: '#7B0012', track: '#EB445C', fill: '#8C0014', note: '#6C0010' },
]

/**
 * Only the seventh tint is dark here, so grades 5 and 6 count as light, unlike in levelHead.
 */
export const classicLook = (grade: number) => ({ ...classicLooks[grade - 1] ?? classicLooks[0], isDark: grade === 7 })

export function classicStyle(grade: number) {
  const { tint, dot, fill, isDark } = classicLook(grade)
  // Glow, tile and pale are the one dot colour at falling opacity, so changing `dot` in the table
  // shifts all three along with the accent.
  return {
    '--level-ground': tint,
    '--level-ink': isDark ? '#fff' : '#333',
    '--level-glow': withOpacity(dot, 0.4),
    '--level-accent': dot,
    '--level-pale': withOpacity(dot, 0.12),
    '--level-tile': withOpacity(dot, 0.18),
    '--level-icon': fill,
  }
}

/** Accounts have the newer member centre or the older one. */
export const memberCentrePage = (isVipV2?: boolean) =>
  isVipV2 ? '/subPackages/pagesB/membershipLevel/newVip' : '/subPackages/pagesB/membershipLevel/index'
