/*
 * Draws plush animals and robots as SVG pictures. The plush function takes one entry from a table
 * of animals and lays its ears, eyes and face over a common body, with defaults for whatever the
 * entry leaves out. The robot function settles shared colours and a plate-drawing helper in a
 * look, then hands it to one of two models. Paired parts are described for the left side and
 * mirrored about the centre line, x 240 for animals and 250 or 220 for robots, so those
 * coordinates depend on that axis.
 */
import type { Dice } from '../kit/dice'
import type { Draw, Model } from '../kit/scene'
import { contrast, dark, light } from '../kit/colour'
import { matt, shine, stitch, vivid } from '../kit/materials'
import { allMotifs } from '../kit/motifs'
import { area, ball, disc, group, line, mirrored, oval, parts, rect, repeat, text } from '../kit/svg'

const ink = '#33262c'

const fluffy = (fur: string) => ball(light(fur, 0.4), fur, dark(fur, 0.22))

/**
 * The left eye; the caller mirrors it about x 240. The extra attributes go to the dark disc and
 * leave the highlight alone.
 */
const eye = (more = '') => disc(182, 192, 14, ink, more) + disc(187, 186, 5, '#fff')

/**
 * Centred on x 240 because the face is drawn once, without mirroring. The mouth is two equal arcs
 * from 214 to 266 that meet under the nose.
 */
const muzzle = (fur: string, nose = ink) => parts(
  oval(240, 232, 56, 40, light(fur, 0.6)),
  oval(240, 214, 18, 12, nose),
  line('M240 224v14M214 238q13 16 26 0q13 16 26 0', ink, 5),
)

interface Animal {
  /**
   * One of these is picked for the body and head, and passed to the ears, eyes and face.
   */
  furs: string[]
  /**
   * When absent, arms and legs take the fur colour.
   */
  limbs?: string
  /** The left side of what is mirrored behind the head and on the face. */
  ears: (fur: string) => string
  /**
   * Also a left half to be mirrored. When absent, the plain eye is used; to have no eyes here, a
   * function returning an empty string is needed.
   */
  eyes?: (fur: string) => string
  /**
   * Drawn once over the finished head, so it must be centred by itself, or may lean to one side on
   * purpose. When absent, the muzzle is used.
   */
  face?: (fur: string) => string
}

const animals: Animal[] = [
  {
    furs: ['#c08a5b', '#e3bd93', '#8a5a44'],
    ears: fur => disc(118, 88, 48, fluffy(fur)) + disc(118, 90, 27, light(fur, 0.6)),
  },
  {
    furs: ['#f3e9e2', '#e9b9c0', '#c9c3d6'],
    // The long ovals are centred at y 20 with a half height of 100, so the tips rise well above
    // the frame's top at 0.
    ears: fur => group('rotate(-8 170 20)', oval(170, 20, 34, 100, fluffy(fur)), oval(170, 26, 17, 70, '#f3b5bd')),
    face: fur => muzzle(fur, '#e58a98'),
  },
  {
    furs: ['#f0b36a', '#8d929e', '#f4ece2'],
    ears: fur => area('M92 130L92 26Q100 12 118 24L190 80z', fluffy(fur)) + area('M108 104L110 50 156 82z', '#f3b5bd'),
  },
  {
    furs: ['#faf7f2'],
    limbs: '#3b3740',
    // The ears ignore the fur and repeat the dark limb colour, which the eye patch uses too; these
    // three have to be changed together.
    ears: () => disc(118, 84, 46, fluffy('#3b3740')),
    // The pupil would be lost on the dark patch, so it gets a white ring.
    eyes: () => oval(180, 190, 34, 42, '#3b3740', 'transform="rotate(24 180 190)"') + eye('stroke="#fff" stroke-width="3"'),
  },
  {
    furs: ['#8cc07a', '#a9d3b0'],
    // The eyes belong to the ears here, and are therefore painted behind the head, whose edge
    // passes at about y 67 and covers their lower part.
    ears: fur => disc(160, 76, 46, fluffy(fur)) + disc(160, 72, 27, '#fff') + disc(164, 72, 16, ink) + disc(170, 65, 5, '#fff'),
    // Leaving this out would bring back the default eyes on top of the pair above.
    eyes: () => '',
    face: fur => line('M170 200Q240 260 310 200', dark(fur, 0.6), 7),
  },
  {
    furs: ['#dda76a', '#f1dec4'],
    ears: fur => area('M130 80Q50 70 56 190Q70 240 110 214Q150 160 130 80', matt(dark(fur, 0.3))),
  },
  {
    furs: ['#a9b9cc', '#d6b9cf'],
    ears: fur => oval(84, 180, 74, 84, fluffy(fur)) + oval(80, 182, 48, 58, '#f3c3cb'),
    // A darker stroke of 50 under one of 44 gives an edge of 3 along each side.
    face: fur => parts(
      line('M240 206Q236 270 262 300', dark(fur, 0.2), 50),
      line('M240 204Q236 268 262 298', fur, 44),
      line('M226 250h26M232 274h26', dark(fur), 4),
    ),
  },
  {
    furs: ['#4b6585', '#7fb2cf'],
    ears: fur => area('M230 60Q220 20 250 10Q246 36 262 54z', fluffy(fur)),
    // The white shape is half a mask with its straight side on x 240. Its mirror image closes it;
    // a side short of the axis would leave a seam.
    eyes: () => area('M240 100Q160 80 130 190Q140 300 240 300', '#fff') + eye(),
    face: () => area('M218 214H262L240 244z', '#f2a33c'),
  },
]

export const plush: Draw = (dice) => {
  // The defaults step in for entries without the field. They are functions too, so the drawing
  // below can call eyes and face without checking.
  const { furs, ears, eyes = () => eye(), face = muzzle, limbs } = dice.turn(animals)
  const fur = dice.pick(furs)
  const limb = limbs ?? fur
  const scarf = dice.pick(vivid)
  // The four choices are strings built in advance, so the shirt's motif is picked even when
  // another choice is worn. The empty string leaves the animal bare.
  const worn = dice.pick([
    area('M240 306L176 276V340zM240 306L304 276V340z', matt(scarf)) + disc(240, 307, 18, dark(scarf, 0.2)),
    parts(
      line('M150 300Q240 340 330 300', scarf, 36),
      line('M300 320L316 410', scarf, 34),
      line('M160 300Q240 336 320 300', light(scarf, 0.5), 6, 'stroke-dasharray="4 20"'),
    ),
    '',
    parts(
      area('M124 330Q240 300 356 330L372 440Q240 470 108 440z', matt(scarf)),
      group('translate(240 392) scale(.4)', dice.pick(allMotifs)('#fff', '#ffd76a')),
    ),
  ])
  // Ears come first, to be partly covered by the head. Whatever is worn lies over the body but
  // under the limbs and head, so arms cross the shirt and the chin overlaps the scarf. The legs
  // end at 504 + 56 = 560, the picture's height.
  return {
    width: 480,
    height: 560,
    colour: fur,
    place: 'table',
    foot: [70, 410],
    art: parts(
      mirrored(240, ears(fur)),
      oval(240, 410, 134, 140, fluffy(fur)),
      oval(240, 430, 84, 96, light(fur, 0.6), 'opacity=".85"'),
      worn,
      mirrored(
        240,
        oval(118, 380, 40, 82, fluffy(limb), 'transform="rotate(26 118 380)"'),
        oval(146, 504, 66, 56, fluffy(limb)),
        oval(140, 510, 34, 30, light(limb, 0.55), 'opacity=".8"'),
      ),
      oval(240, 186, 166, 136, fluffy(fur)),
      mirrored(240, eyes(fur), oval(140, 232, 22, 13, '#ff8f9c', 'opacity=".45"')),
      face(fur),
      stitch('M240 56V110', dark(fur)),
      shine('M130 120Q160 78 214 70', 14, 0.22),
      area('M364 450l44 10-8 38-44-10z', '#fff'),
      text(382, 482, 16, '#e8616b', '♥'),
    ),
  }
}

function robotLook(dice: Dice) {
  const colour = dice.turn(['#e9ecf1', '#d8504c', '#3f64a0', '#f0b13f', '#5a9a86', '#4a4f5e', '#8f78c4'])
  // Candidates too close to the main colour are filtered out. The pick needs at least one left, so
  // check this when adding a colour to either list.
  const second = dice.pick(['#d8504c', '#3f64a0', '#e9ecf1', '#f0c552', '#4a4f5e'].filter(paint => contrast(paint, colour) > 0.3))
  const joint = '#5b606c'
  const glowing = dice.pick(['#7df0d8', '#ffd34d', '#ff7a7a', '#8fd0ff'])
  // Outlines each plate in a darker shade of its own paint. Without a second argument it uses the
  // main colour.
  const part = (d: string, paint = colour) => area(d, matt(paint), `stroke="${dark(paint, 0.5)}" stroke-width="3"`)
  return { dice, part, second, glowing, joint, colour }
}

type RobotLook = ReturnType<typeof robotLook>

/**
 * Wings and horns are left halves, while the weapon is drawn once and stays on the left.
 */
const knight = ({ dice, part, second, glowing, joint, colour }: RobotLook): Model => {
  const wings = dice.pick([
    part('M200 210L40 60 20 200 120 270z', second) + line('M60 100L150 230', dark(second), 4),
    part('M176 200L96 20 70 30 110 230z', second) + part('M150 220L36 110 20 130 100 260z', light(second, 0.2)),
    '',
  ])
  // The first horn is symmetric about x 250, so its mirror image falls on itself. The second
  // becomes a pair, and the third two halves that meet in one spike.
  const horn = dice.pick(['M250 62L244 0H256z', 'M204 130L176 124 182 40 204 84z', 'M226 62L250 6 250 62z'])
  const weapon = dice.pick([
    line('M74 430V130', glowing, 15, 'opacity=".5"') + line('M74 430V130', '#fff', 6) + line('M74 470V420', joint, 17),
    part('M40 330H112V500L76 540 40 500z', second) + line('M76 350V510M50 420H102', glowing, 7),
    rect(50, 300, 34, 210, joint, 6) + rect(56, 510, 22, 60, '#33363f'),
  ])
  // Wings lead the mirrored group so that limbs and torso cover their roots. The foot pair of 110
  // to 390 matches the outer edges of the boots and leaves out the weapon.
  return {
    width: 500,
    height: 640,
    foot: [110, 390],
    art: parts(
      mirrored(
        250,
        wings,
        rect(182, 370, 36, 70, joint),
        part('M150 400H236L228 520H156z'),
        part('M150 520H236L244 600 252 640H110L128 590z', second),
        part('M160 500L194 486 228 500 216 548H172z', light(colour, 0.2)),
        rect(118, 270, 40, 80, joint, 8),
        part('M92 320H160L154 440H98z'),
        rect(104, 436, 42, 38, joint, 9),
        part('M70 190Q120 160 182 186L176 290 84 280z', second),
        line('M92 206L160 200', light(second, 0.6), 6),
      ),
      part('M186 346H314L330 424 286 440 250 410 214 440 170 424z', second),
      part('M206 290H294L286 360H214z', joint),
      part('M170 176H330L318 300 250 330 182 300z'),
      part('M184 200H232V240H190zM316 200H268V240H310z', dark(colour, 0.25)),
      disc(250, 276, 16, glowing, 'stroke="#fff" stroke-width="4"'),
      mirrored(250, part(horn, second)),
      part('M206 76Q250 36 294 76L300 130 274 170H226L200 130z'),
      area('M210 104H290L282 128H218z', '#23252d'),
      line('M222 116H240M260 116H278', glowing, 8),
      part('M232 140H268L262 172H238z', second),
      weapon,
    ),
  }
}

/**
 * These share the axis x 220 and a lower edge at y 200, which overlaps the neck that starts at
 * 190. A new head has to keep both.
 */
const heads = ['M110 200V110Q110 40 220 40T330 110V200z', 'M104 60H336V200H104z', 'M130 200L100 90Q220 10 340 90L310 200z']

/**
 * The winding key stands outside the mirrored groups, so there is one, on the right. The button
 * colours are looked up by position, so the count of four must match their list. Across the dials
 * at x 160, 220 and 280 the needles tip by 8, 1 and -6, from right to left.
 */
const clockwork = ({ joint, glowing, second, colour, dice }: RobotLook): Model => ({
  width: 440,
  height: 620,
  foot: [90, 350],
  art: parts(
    line('M220 40V8', joint, 8),
    disc(220, 12, 14, glowing),
    line('M360 330h50M410 300v60', '#c9a14a', 14),
    mirrored(
      220,
      line('M100 280Q40 300 50 400', joint, 30),
      line('M100 280Q40 300 50 400', light(joint, 0.5), 30, 'stroke-dasharray="3 14" stroke-linecap="butt"'),
      area('M20 396H80L90 450 64 440 50 416 36 440 10 450z', matt(second)),
      rect(136, 470, 56, 100, matt(joint), 6),
      area('M110 560H200V620H90Q90 580 110 560', matt(second)),
    ),
    rect(84, 226, 272, 260, matt(colour), 22, `stroke="${dark(colour, 0.4)}" stroke-width="4"`),
    rect(118, 260, 204, 100, '#2b2f3a', 12),
    dice.pick([line('M130 312h40l14-30 20 60 18-44 10 14h80', glowing, 6), [0, 1, 2].map(at => parts(
      disc(160 + at * 60, 310, 22, '#f4f1ea'),
      line(`M${160 + at * 60} 310l${8 - at * 7}-15`, '#d8504c', 5),
    )).join('')]),
    repeat(4, at => disc(140 + at * 53, 404, 15, ['#e8616b', '#f2c14e', '#58a58c', '#3f74b5'][at])),
    line('M130 450h180', dark(colour), 6, 'stroke-dasharray="2 16"'),
    rect(190, 190, 60, 44, joint),
    area(dice.pick(heads), matt(second), `stroke="${dark(second, 0.4)}" stroke-width="4"`),
    mirrored(
      220,
      disc(174, 122, 29, '#f4f1ea', 'stroke="#5b606c" stroke-width="7"'),
      disc(174, 122, 13, glowing),
      disc(174, 122, 5, '#23252d'),
      rect(84, 110, 24, 50, joint, 6),
    ),
    line('M174 176h92', '#23252d', 14),
    line('M178 176h84', '#fff', 7, 'stroke-dasharray="6 8" stroke-linecap="butt"'),
  ),
})

export const robot: Draw = (dice) => {
  const look = robotLook(dice)
  return { colour: look.colour, place: 'table', ...dice.turn([knight, clockwork])(look) }
}
