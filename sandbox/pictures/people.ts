/*
 * Draws a round of invented portraits, one for each seed, on a canvas of 200 by 200. The seed sets
 * up the dice, and the dice choose the background, then a pet or a person, then each feature from
 * the lists of colours and shapes. The features are strings of SVG that `person` stacks from back
 * to front. Because the choices come from one set of dice, their order in the code is part of what
 * decides a face.
 */
import type { Dice } from './kit/dice'
import { dark, light } from './kit/colour'
import { diceOf } from './kit/dice'
import { matt, shine } from './kit/materials'
import { motifs } from './kit/motifs'
import { area, disc, down, group, line, mirrored, oval, parts, rect, sheet } from './kit/svg'

const grounds = ['#ffd9cf', '#cfe6f2', '#fbe7b2', '#d5ecd4', '#e2d8f5', '#ffd0dc', '#cfe9e6', '#f3dcc2']
const skins = ['#fbdcc6', '#f3c8a6', '#e0a981', '#fce6d8', '#b97f5b']
const hairs = ['#2e2629', '#5a3a2c', '#8a5a3a', '#c98f52', '#3d3a52', '#b5564a', '#d8d3cf']
const clothes = ['#ff5c73', '#4f7fc0', '#f2b84b', '#4fa08a', '#8f78c4', '#3a4256', '#f4f1ea', '#ef8f5b']
const ink = '#3a2a2e'

/** Hair behind the head and before it; a cap takes the colour of the clothes. */
type Haircut = (hair: string, cap: string) => [behind: string, before: string]

/**
 * The empty string stands for no hair at the back. The last cut ignores the hair colour and paints
 * only with the cap's, so its wearer shows no hair.
 */
const haircuts: Haircut[] = [
  hair => [
    area('M46 90Q40 30 100 28T154 90L162 168H38z', dark(hair, 0.12)),
    area('M52 92Q48 36 100 34T148 92Q140 66 118 58Q96 78 60 78Q54 84 52 92', matt(hair)),
  ],
  hair => [
    area('M48 96Q40 30 100 28T152 96Q158 138 130 140H70Q42 138 48 96', dark(hair, 0.12)),
    area('M54 96Q46 36 100 34T146 96Q146 74 140 70H60Q54 74 54 96', matt(hair)),
  ],
  hair => ['', area('M54 92Q44 32 96 30Q150 22 146 92Q142 70 130 62Q100 70 76 56Q60 66 54 92', matt(hair))],
  hair => [disc(100, 26, 22, matt(hair)), area('M54 92Q48 34 100 34T146 92Q138 58 100 56T54 92', matt(hair))],
  hair => [
    area('M130 50Q186 50 170 130Q150 120 140 80z', dark(hair, 0.12)),
    area('M54 92Q48 34 100 34T146 92Q144 66 124 54Q84 78 54 92', matt(hair)),
  ],
  hair => [
    mirrored(100, disc(50, 74, 24, hair), disc(66, 46, 26, hair)) + disc(100, 36, 28, hair),
    disc(72, 60, 15, hair) + disc(98, 54, 17, hair) + disc(126, 60, 15, hair),
  ],
  (_, cap) => ['', area('M52 80Q54 34 100 34T148 80Z', matt(cap)) + area('M50 78H150Q176 82 178 92Q120 84 50 88z', dark(cap))],
]

/**
 * The motif is moved to 100 108, a little below the middle of the canvas, and shares the
 * background with the people.
 */
const pet = (dice: Dice) => {
  const motif = dice.pick([motifs.cat, motifs.rabbit, motifs.bear, motifs.ghost, motifs.sun])
  return group('translate(100 108) scale(.9)', motif(dice.pick(['#fff8ec', '#f0a965', '#8d929e']), '#5a3a2c'))
}

function person(dice: Dice) {
  const skin = dice.pick(skins)
  const hair = dice.turn(hairs)
  const top = dice.pick(clothes)
  // The cap's colour is picked for each cut, though only one uses it, and apart from `top`, so cap
  // and shirt may differ.
  const [behind, before] = dice.turn(haircuts)(hair, dice.pick(clothes))
  const collar = dice.pick([
    area('M78 150Q100 176 122 150L130 156Q100 190 70 156z', dark(top, 0.2)),
    area('M76 150L100 178 124 150 134 160 108 194 100 182 92 194 66 160z', '#fff'),
    '',
  ])
  // Only the left eye is drawn, and `mirrored` adds the right one about x = 100: a disc at 82
  // comes back at 118. The highlight is reflected too.
  const eyes = dice.pick([
    mirrored(100, disc(82, 98, 5.5, ink), disc(84, 96, 1.8, '#fff')),
    mirrored(100, line('M75 99q7-8 14 0', ink, 4)),
    mirrored(100, oval(82, 98, 5, 7, ink), line('M73 84q8-5 16-1', dark(hair, 0.2), 3.5)),
  ])
  const mouth = dice.pick([
    line('M88 118q12 12 24 0', '#b5525c', 4),
    area('M86 115h28q-2 17-14 17t-14-17', '#b5525c'),
    line('M92 120q8 5 16 0', '#b5525c', 4),
  ])
  // All three extras are built for everyone, and at most one is worn: the final pick has three
  // empty entries beside them. The frame's colour is therefore picked even for a face without
  // glasses, and building this only on demand would change the number of picks made before the
  // last.
  const glasses = mirrored(100, disc(81, 98, 15, '#ffffff44', `stroke="${dice.pick([ink, '#c9573f', '#4f6fa8'])}" stroke-width="4"`)) + line('M96 97h8', ink, 4)
  const headphones = line('M48 96Q46 26 100 24T152 96', dark(top, 0.1), 8) + mirrored(100, rect(40, 84, 16, 34, dark(top, 0.25), 8))
  const earrings = mirrored(100, disc(53, 116, 4, '#f2c14e'))
  // The order is the depth. Hair at the back comes first, the collar covers the neck, and the face
  // covers the inner half of the ears. The front hair lies over the forehead, and the extras go on
  // top of it.
  return parts(
    behind,
    area('M16 200Q20 158 76 152H124Q180 158 184 200z', matt(top)),
    area('M84 124V152Q100 170 116 152V124z', dark(skin, 0.13)),
    collar,
    mirrored(100, disc(54, 100, 9, dark(skin, 0.06))),
    area('M54 88Q50 142 100 144T146 88Q146 46 100 46T54 88', skin),
    mirrored(100, oval(70, 112, 8, 5, '#ff8f9c', 'opacity=".5"')),
    line('M98 106q3 3 5 0', dark(skin, 0.3), 3),
    eyes,
    mouth,
    before,
    shine('M70 56Q82 44 98 43', 5, 0.3),
    dice.pick(['', '', '', glasses, headphones, earrings]),
  )
}

/** A face for each account; some people show their pet instead. */
export function personPicture(seed: number) {
  const dice = diceOf('person', seed)
  const ground = dice.turn(grounds)
  return sheet(
    [200, 200],
    rect(0, 0, 200, 200, down(light(ground, 0.35), ground)),
    disc(dice.between(20, 180), dice.between(10, 70), dice.between(30, 60), '#fff', 'opacity=".35"'),
    dice.chance(0.2) ? pet(dice) : person(dice),
  )
}
