/*
 * Chooses the drawing for a kind of goods and hands its result to photograph. The table ties kinds
 * to drawings imported from the sibling modules, and goodsPicture makes one dice object from kind
 * and seed that serves both steps.
 */
import type { Kind, Shape } from '../address'
import type { Draw } from '../kit/scene'
import { diceOf } from '../kit/dice'
import { photograph } from '../kit/scene'
import { hat, sneaker, sunglasses } from './accessories'
import { lipstick, perfume } from './beauty'
import { camera, lens } from './cameras'
import { dress, jacket, kimono, tshirt } from './clothes'
import { badge, card, manga } from './collecting'
import { keyboard, lamp, pen } from './desk'
import { doll, figure } from './figures'
import { cartridge, console } from './games'
import { ring, watch } from './jewellery'
import { backpack, handbag, wallet } from './leather'
import { guitar, headphones, vinyl } from './music'
import { snack } from './snacks'
import { golf, reel } from './sport'
import { bowl, matcha, teapot } from './tea'
import { plush, robot } from './toys'
import { bicycle, car, train } from './vehicles'

/**
 * Record<Kind, Draw> turns a missing kind into a type error. The shorthand keys take the imports'
 * names, and the imported console hides the global one within this module.
 */
export const drawings: Record<Kind, Draw> = {
  camera,
  lens,
  watch,
  sneaker,
  handbag,
  figure,
  plush,
  manga,
  console,
  cartridge,
  card,
  guitar,
  kimono,
  teapot,
  bowl,
  headphones,
  keyboard,
  vinyl,
  perfume,
  lipstick,
  jacket,
  tshirt,
  dress,
  hat,
  sunglasses,
  ring,
  wallet,
  backpack,
  doll,
  car,
  train,
  reel,
  golf,
  snack,
  matcha,
  bicycle,
  lamp,
  pen,
  badge,
  robot,
}

export function goodsPicture(kind: Kind, seed: number, shape: Shape) {
  const dice = diceOf(kind, seed)
  // The drawing is an argument, so it runs before photograph receives the same dice.
  return photograph(drawings[kind](dice, shape), shape, dice)
}
