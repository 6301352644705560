/*
 * Draws fishing reels and golf gear as SVG pictures. For each kind, a look function first settles
 * the colours one picture shares; then one model function is chosen and called with that look, and
 * returns size, outline or foot, and art. The exported functions put a colour and a default place
 * ahead of the spread model, so a model that names its own place wins. Later shapes cover earlier
 * ones, so the order inside each art list is part of the drawing.
 */
import type { Dice } from '../kit/dice'
import type { Draw, Model } from '../kit/scene'
import { dark, inkOn, light } from '../kit/colour'
import { allMetals, matt, metals, polished, round, shine } from '../kit/materials'
import { across, area, ball, disc, group, line, oval, parts, rect, repeat, slant, stamped, text } from '../kit/svg'

/**
 * The three grips in knob are drawn in the fixed coordinates of spinningReel, around x 120 and y
 * 500, where its crank ends, so moving that crank means moving them too. castingReel takes neither
 * knob nor steel.
 */
function reelLook(dice: Dice) {
  const colour = dice.turn(['#2f3240', '#c9434a', '#3f6fa8', '#d8d4c8', '#3f8f7a', '#d89a3f', '#5f4f8a'])
  const metal = dice.turn(allMetals)
  const cord = dice.pick(['#f2d14e', '#7fd0a0', '#f08f7a', '#e9f0f4', '#8fb8e8'])
  const steel = polished('#8f949e')
  const knob = dice.pick([
    disc(120, 500, 36, matt(colour)) + disc(110, 490, 10, '#fff', 'opacity=".4"'),
    rect(70, 478, 100, 44, matt('#b98a5c'), 22),
    rect(84, 466, 72, 62, matt('#2b2b31'), 14),
  ])
  return { colour, steel, metal, cord, knob }
}

type ReelLook = ReturnType<typeof reelLook>

/**
 * The nine thread lines start at x 456 to 560 and lean 6 to the right, so the last ends at 566,
 * still inside the spool that spans 450 to 568. The crank is stroked twice, 25 wide and then 17,
 * which leaves a dark edge of 4 on each side; the knob comes last to cover its end.
 */
const spinningReel = ({ colour, steel, metal, cord, knob }: ReelLook): Model => ({
  width: 660,
  height: 540,
  outline: 'M120 10H400V40H290L300 130H560Q640 140 640 250T560 360H330L240 340 150 530H60L160 330Q130 260 200 170L250 40H120z',
  art: parts(
    area('M110 16Q260-6 410 16V38Q300 34 292 60L306 180H226L244 60Q230 34 110 38z', matt(colour)),
    area('M180 170Q290 130 350 190V320Q280 370 190 340Q110 260 180 170z', matt(colour), `stroke="${dark(colour, 0.5)}" stroke-width="4"`),
    disc(236, 256, 56, steel),
    disc(236, 256, 43, matt(dark(colour, 0.15))),
    area('M340 160H430V350H340z', matt(light(colour, 0.12))),
    rect(424, 132, 28, 246, polished(metal), 10),
    rect(450, 160, 118, 190, across(dark(cord, 0.2), light(cord, 0.4), cord), 3),
    line(repeat(9, at => `M${456 + at * 13} 164L${462 + at * 13} 346`), dark(cord), 2, 'opacity=".5"'),
    rect(562, 140, 26, 230, polished(metal), 10),
    rect(586, 196, 50, 118, round(colour), 14),
    line('M600 214V296M616 214V296', dark(colour, 0.5), 5),
    line('M400 156Q420 60 540 96T606 262', '#5b606c', 13),
    line('M400 154Q420 58 540 94T606 258', '#dfe3e8', 6),
    disc(396, 164, 19, steel),
    line('M230 262L126 430 120 480', dark(metal, 0.5), 25),
    line('M230 262L126 430 120 480', metal, 17),
    disc(230, 262, 18, polished(metal)),
    knob,
  ),
})

/**
 * Eleven cord lines lie 15 apart from y 148 to 298, within the spool face of 140 to 310; a new
 * count or step must stay in that span. Side plate, crank and both grips share the centre x 430
 * and have to move together.
 */
const castingReel = ({ colour, cord, metal }: ReelLook): Model => ({
  width: 560,
  height: 460,
  outline: 'M120 120Q280 20 440 120Q500 240 440 360Q280 440 120 360Q60 240 120 120z',
  art: parts(
    rect(130, 400, 300, 28, matt(colour), 12),
    rect(230, 350, 100, 60, matt(dark(colour, 0.2))),
    area('M110 110Q280 10 450 110Q510 240 450 350Q280 430 110 350Q50 240 110 110z', matt(colour), `stroke="${dark(colour, 0.5)}" stroke-width="4"`),
    rect(160, 130, 200, 190, '#24252b', 12),
    rect(176, 140, 168, 170, slant(light(cord, 0.5), cord, dark(cord, 0.35)), 8),
    line(repeat(11, at => `M178 ${148 + at * 15}H342`), dark(cord), 2, 'opacity=".5"'),
    rect(148, 130, 22, 190, polished(metal), 8),
    rect(350, 130, 22, 190, polished(metal), 8),
    disc(430, 230, 78, polished(metal)),
    disc(430, 230, 60, matt(colour)),
    line('M430 100L430 360', dark(metal, 0.4), 24),
    line('M430 100L430 360', metal, 16),
    rect(396, 66, 68, 60, matt('#2b2b31'), 22),
    rect(396, 336, 68, 60, matt('#2b2b31'), 22),
    disc(430, 230, 20, polished(metals.gold)),
    shine('M120 150Q180 90 260 78', 9, 0.35),
  ),
})

export const reel: Draw = (dice) => {
  const look = reelLook(dice)
  return { colour: look.colour, place: 'floor', ...dice.turn([spinningReel, castingReel])(look) }
}

/**
 * The dimples are three dashed rows of 32, 40 and 28 units, each centred on x, so the ball can be
 * placed anywhere by its centre. Its radius of 34 is what callers reckon with when they rest it on
 * something.
 */
const golfBall = (x: number, y: number) => parts(
  disc(x, y, 34, ball('#fff', '#f4f4f2', '#b9bcc2')),
  line(`M${x - 16} ${y - 8}h32M${x - 20} ${y + 4}h40M${x - 14} ${y + 16}h28`, '#a9adb6', 4, 'stroke-dasharray="1 9" opacity=".7"'),
)

/**
 * Strokes one path twice, 13 wide and then 7, leaving 3 units of dark edge on each side.
 */
const shaft = (d: string) => line(d, '#5b606c', 13) + line(d, '#dfe3e8', 7)

function golfLook(dice: Dice) {
  const colour = dice.turn(['#2f323c', '#c9434a', '#3f6fa8', '#f1ede4', '#3f7a5f', '#d89a3f', '#e2a3b0', '#5f6f8a'])
  // Two of these paints also occur among the main colours, so an equal one is dropped to keep the
  // accent visible. At least two choices remain.
  const second = dice.pick(['#f1ede4', '#d8b35a', '#2f323c'].filter(paint => paint !== colour))
  return { colour, second, dice }
}

type GolfLook = ReturnType<typeof golfLook>

/**
 * The clubs are painted first. Their shafts run down to y 240, and the opening, an oval reaching
 * from 196 to 244, then covers the ends, so the clubs seem to stand inside the bag.
 */
const golfBag = ({ second, colour, dice }: GolfLook): Model => {
  // The head is drawn around 0,0 and shifted to x,y, after the shaft so that it covers the shaft's
  // top.
  const wood = (x: number, y: number, paint: string) =>
    shaft(`M${x} ${y + 10}V240`) + group(`translate(${x} ${y})`, area('M-14 34Q-50-20 0-40Q56-30 34 10Q20 34-14 34', matt(paint)))
  const iron = (x: number, y: number) =>
    shaft(`M${x} ${y + 10}V240`) + group(`translate(${x} ${y})`, area('M-8 30L-4-14Q30-40 50-12L8 30z', polished('#c9ccd3')))
  // The foot pair takes in the bag's base but stops at 350, short of the loose ball, which begins
  // at 356.
  return {
    width: 440,
    height: 680,
    foot: [100, 350],
    art: parts(
      wood(150, 70, '#2f323c'),
      iron(214, 40),
      wood(270, 84, colour),
      iron(318, 50),
      line('M120 260Q20 360 104 520', dark(second, 0.2), 22),
      area('M110 220H330L314 660Q220 690 126 660z', round(colour)),
      oval(220, 220, 112, 24, dark(colour, 0.5)),
      rect(108, 224, 224, 44, round(second), 10),
      rect(152, 430, 136, 170, matt(light(colour, 0.08)), 16, `stroke="${dark(colour)}" stroke-width="4"`),
      line('M164 456H276', second, 6),
      disc(220, 338, 38, second),
      text(220, 350, 36, inkOn(second), dice.between(1, 18), 'font-weight="800"'),
      line('M112 640Q220 668 328 640', second, 15),
      shine('M146 290V600', 10, 0.2),
      golfBall(390, 646),
    ),
  }
}

/**
 * One club is drawn once and stamped five times, so the five share a grip colour.
 */
const irons = ({ dice }: GolfLook): Model => {
  const iron = parts(
    shaft('M30 130V470'),
    rect(19, 0, 23, 150, round(dice.pick(['#2b2b31', '#b5493f', '#3f6fa8'])), 8),
    area('M20 460H42L46 500Q110 500 128 540Q120 580 60 576Q24 576 20 540z', slant('#fff', '#c3c8d0', '#8f949e'), 'stroke="#6d727d" stroke-width="3"'),
    line('M50 522h54M50 536h60M52 550h52', '#6d727d', 3),
  )
  // Left edges at 40, 144, 248, 352 and 456. A club is 128 wide, so the last ends at 584 of 600.
  // The outline and the stamps both read this list and stay in step.
  const clubs = [0, 1, 2, 3, 4].map(at => 40 + at * 104)
  return {
    width: 600,
    height: 600,
    place: 'floor',
    outline: clubs.map(x => `M${x + 18} 0h24v480l84 60-8 36H${x + 20}z`).join(''),
    art: stamped(iron, clubs.map(x => `translate(${x})`)),
  }
}

/**
 * The ball's centre at 398 plus its radius of 34 gives 432, just below the tee's top at 430, so
 * the two touch. The shaft runs on to y -160, above the frame.
 */
const driver = ({ colour, second, dice }: GolfLook): Model => ({
  width: 620,
  height: 470,
  foot: [30, 600],
  art: parts(
    shaft('M420 260L600-160'),
    line('M420 262L438 220', '#2b2b31', 24),
    area('M60 400Q20 260 160 220Q330 180 440 250Q470 300 440 400Q420 462 250 464T60 400z', slant(light(colour, 0.4), colour, dark(colour, 0.5)), `stroke="${dark(colour, 0.55)}" stroke-width="4"`),
    area('M60 400Q250 440 440 390Q420 462 250 464T60 400z', polished('#8f949e')),
    line('M120 270Q220 220 330 230', '#fff', 13, 'opacity=".4"'),
    area('M240 300l20 40h-40z', second),
    text(250, 386, 30, second, `${dice.pick([9, 10, 11])}.5°`, 'font-weight="700"'),
    area('M538 430h36l-14 40h-8z', '#f0b83f'),
    golfBall(556, 398),
  ),
})

/**
 * The balls span y 36 to 104 and are painted over the front, which starts at 90. The lighter strip
 * that follows covers their lower 14 units, so they appear to sit in the box; drawn earlier, it
 * would leave them floating.
 */
const ballBox = ({ colour, dice, second }: GolfLook): Model => ({
  width: 560,
  height: 420,
  place: 'table',
  art: parts(
    area('M0 90H560L540 420H20z', matt(colour)),
    area('M0 90L40 20H520L560 90z', dark(colour, 0.45)),
    repeat(4, at => golfBall(110 + at * 114, 70)),
    area('M0 90H560L556 150H4z', matt(light(colour, 0.12))),
    text(280, 270, 64, inkOn(colour), dice.pick(['SOFT', 'LONG', 'SPIN', 'TOUR']), 'font-weight="800" font-style="italic"'),
    text(280, 330, 30, inkOn(colour), '12 BALLS'),
    line('M60 370H500', second, 11),
  ),
})

/**
 * The default of ground holds for golfBag and driver, while irons and ballBox replace it.
 */
export const golf: Draw = (dice) => {
  const look = golfLook(dice)
  return { colour: look.colour, place: 'ground', ...dice.turn([golfBag, irons, driver, ballBox])(look) }
}
