/*
 * Draws side views of cars, trains and bicycles as SVG pictures. A car combines one body shape
 * from a table with paint, livery and wheels, while a train is one of four carriages set on a
 * common track. The bicycle derives its hubs, guards and rear tubes from a wheel radius chosen
 * first. In each drawing the wheels are placed from the ground or rail upwards, so a change of
 * radius has to move their centres too. Later shapes cover earlier ones, and the order of the
 * parts relies on that.
 */
import type { Dice } from '../kit/dice'
import type { Draw } from '../kit/scene'
import { dark, light } from '../kit/colour'
import { matt, polished, shine } from '../kit/materials'
import { area, disc, down, line, parts, rect, repeat, slant, stamped, text } from '../kit/svg'

const paints = ['#d8434a', '#3f74b5', '#f0b83f', '#f1ede4', '#4f8f78', '#2f323c', '#ef8f5b', '#9fc7d8', '#e2a3b0']

/**
 * Glass shading for the car panes and the steam engine's cab. Inside this module the name hides
 * the browser's global window.
 */
const window = slant('#dcecf3', '#8fb0c2', '#5d7d91')

/**
 * The rings are fractions of the radius, so the wheel scales as a whole. Spokes reach 0.56 of the
 * radius, past the inner disc at 0.5 but short of the bright ring's edge at 0.66, so their tips
 * rest on metal. The hub is drawn last to cover the point where they meet.
 */
const wheel = (x: number, y: number, radius: number, spokes: number) =>
  parts(
    disc(x, y, radius, '#24252b'),
    disc(x, y, radius * 0.66, polished('#c9ccd3')),
    disc(x, y, radius * 0.5, '#5b606c'),
    line(repeat(spokes, (at) => {
      // Spreads the spokes evenly over a full turn, starting at the right. With 5 spokes and a
      // radius of 62, the second stands at 72 degrees and ends about 10.7 to the right of the
      // centre and 33 below it, since y grows downwards.
      const turn = at * 2 * Math.PI / spokes
      return `M${x} ${y}L${x + Math.cos(turn) * radius * 0.56} ${y + Math.sin(turn) * radius * 0.56}`
    }), '#dfe2e8', radius * 0.16),
    disc(x, y, radius * 0.16, '#f1f2f5'),
  )

/** Side views: the body, its panes, where the wheels stand, and how high luggage could lie. */
const carModels = [
  {
    d: 'M20 230Q16 170 60 160L150 146Q220 60 330 56H420Q510 60 580 150L660 166Q700 176 696 240L680 262H36z',
    panes: 'M186 144Q240 84 330 82H352V146zM372 82H420Q486 88 534 148H372z',
    wheels: [164, 562],
    radius: 62,
    roof: 56,
    ends: [24, 668],
  },
  {
    d: 'M30 250V70Q34 26 80 26H560Q610 30 640 130L690 160Q704 168 700 252L680 262H40z',
    panes: 'M64 60H210V140H64zM230 60H390V140H230zM410 60H552Q584 70 604 140H410z',
    wheels: [160, 572],
    radius: 56,
    roof: 26,
    ends: [28, 672],
  },
  {
    d: 'M14 220Q20 176 110 168L230 150Q300 92 400 92Q480 96 560 160Q670 166 700 196L706 244 690 262H26z',
    panes: 'M262 150Q320 112 390 112V154zM406 112Q470 120 520 158H406z',
    wheels: [150, 570],
    radius: 60,
    roof: 0,
    ends: [16, 672],
  },
  {
    d: 'M10 170H380V50Q386 36 410 36H520Q556 40 590 140L680 156Q704 166 700 250L690 262H20z',
    panes: 'M404 66H516Q540 76 560 142H404z',
    wheels: [150, 568],
    radius: 62,
    roof: 0,
    ends: [10, 668],
  },
  {
    d: 'M70 250L62 150L100 44Q106 30 130 30H440Q470 30 490 60L540 146L640 160Q664 166 664 250L650 262H76z',
    panes: 'M96 140L124 60H280V140zM300 60H436Q456 60 466 76L504 140H300z',
    wheels: [166, 556],
    radius: 58,
    roof: 30,
    ends: [60, 636],
  },
]

export const car: Draw = (dice) => {
  const colour = dice.turn(paints)
  // Two of these also occur among the paints, so an equal one is dropped and the stripes stay
  // visible. White is not a body paint, so the list cannot run empty.
  const second = dice.pick(['#fff', '#2f323c', '#f0b83f'].filter(paint => paint !== colour))
  const spokes = dice.pick([5, 6, 8, 10])
  // The fields belong together: wheels, roof and ends are measured on that model's outline. In
  // ends, the first x places the red rear light and the second the pale headlamp, so the cars face
  // right.
  const { d, panes, wheels, radius, roof, ends } = dice.turn(carModels)
  // The race number is rolled inside its function, so no roll is spent on it for other liveries.
  // It is painted before the panes, which cover whatever overlaps them.
  const livery = dice.pick([
    () => '',
    () => rect(40, 190, 640, 15, second),
    () => disc(366, 200, 37, '#fff') + text(366, 217, 46, '#24252b', dice.between(2, 88), 'font-weight="800"'),
    () => area('M300 262L380 150H430L350 262zM380 262L460 150H480L400 262z', second),
  ])()
  // Rolled before the picture is put together because the height, the foot and the plinth must
  // agree.
  const stand = dice.chance(0.35)
  // A roof of 0 marks a body that carries no luggage; being falsy, it ends the test before the
  // dice are asked. For a roof at 56 the rail lies at 42 and its posts reach 62, so the body,
  // painted afterwards, covers their lowest 6 units.
  const rack = roof && dice.chance(0.4)
    ? parts(
        line(`M230 ${roof - 14}H430M250 ${roof - 14}v20M410 ${roof - 14}v20`, '#5b606c', 9),
        rect(270, roof - 54, 130, 36, '#b98a5c', 7),
      )
    : ''
  // A wheel's centre is 316 minus its radius, so the tyre touches y 316 for any radius: 62 gives
  // 254, and 56 gives 260. Without the plinth that is the bottom of the picture; with it, the
  // plinth starts at 314 and adds 36 to the height. The dark disc goes under each wheel and over
  // the body to form the arch.
  return {
    width: 716,
    height: stand ? 352 : 316,
    colour,
    place: 'table',
    foot: stand ? [0, 716] : [80, 640],
    art: parts(
      rack,
      stand ? rect(0, 314, 716, 38, matt('#4a3328'), 6) + rect(280, 322, 156, 22, '#d8b35a', 3) : '',
      area(d, down(light(colour, 0.45), colour, dark(colour, 0.25)), `stroke="${dark(colour, 0.45)}" stroke-width="4"`),
      line('M362 150V250M392 176h26', dark(colour, 0.45), 4),
      livery,
      area(panes, window, `stroke="${dark(colour, 0.5)}" stroke-width="5"`),
      wheels.map(x => disc(x, 256, radius + 10, dark(colour, 0.65)) + wheel(x, 316 - radius, radius, spokes)),
      rect(ends[1], 188, 28, 26, '#fff3b8', 9, 'stroke="#c9ccd3" stroke-width="4"'),
      rect(ends[0], 192, 16, 28, '#e8434f', 6),
      line('M232 254H490', '#5b606c', 12),
      shine('M240 166H560', 5, 0.5),
    ),
  }
}

/**
 * Prepares what the four trains share. Track is a finished string, while glass and bogie are
 * functions, since each train sets its own positions. The rail's centre line at y 250 is the level
 * the wheels must meet.
 */
function trainLook(dice: Dice) {
  const colour = dice.turn(['#4f8f5f', '#e07a3f', '#3f74b5', '#c9434a', '#e8b93f', '#7a5f9e', '#2f6f7a', '#d98fa5'])
  const shell = dice.pick(['#f3f1ea', '#dfe3e8', light(colour, 0.8)])
  const track = parts(
    rect(0, 268, 780, 40, matt(dice.pick(['#8a5f44', '#4a3328', '#d8c3a0'])), 5),
    line('M20 262H760', '#6d5a4c', 12, 'stroke-dasharray="16 20" stroke-linecap="butt"'),
    line('M6 250H774', '#a9adb6', 7),
  )
  // A beam 124 wide, centred on x, with wheels 36 to either side. Their centre at 230 plus the
  // radius of 20 gives 250, the rail.
  const bogie = (x: number) => parts(
    rect(x - 62, 216, 124, 16, '#3a3c46', 5),
    [-36, 36].map(dx => disc(x + dx, 230, 20, '#2b2c33') + disc(x + dx, 230, 11, '#8f949e')),
  )
  /** Panes of 58 height: where each starts, and its width. */
  const glass = (y: number, ...panes: number[][]) => area(panes.map(([x, width]) => `M${x} ${y}h${width}v58h-${width}z`).join(''), '#7fa3b5', 'stroke="#3a3c46" stroke-width="5"')
  return { shell, colour, glass, bogie, dice, track }
}

type TrainLook = ReturnType<typeof trainLook>

/**
 * Doors are painted over the coloured bands and the panes over the doors, so changing that order
 * would lose the door windows. The door at 140 spans 113 to 167, and its pane starts at 120 with a
 * width of 40, again centred on 140. A moved door needs its pane moved too.
 */
const commuterTrain = ({ shell, colour, glass, bogie }: TrainLook) => parts(
  rect(30, 44, 720, 172, down('#fff', shell, dark(shell, 0.15)), 14, 'stroke="#8f949e" stroke-width="3"'),
  rect(32, 156, 716, 30, colour),
  rect(32, 52, 716, 15, colour),
  [140, 330, 520, 680].map(x => rect(x - 27, 74, 54, 136, light(shell, 0.3), 4, 'stroke="#8f949e" stroke-width="3"')),
  glass(84, [46, 54], [120, 40], [186, 98], [310, 40], [376, 98], [500, 40], [566, 70], [660, 40]),
  line('M300 44L330 14 360 44M300 14h60', '#5b606c', 6),
  rect(160, 26, 90, 18, '#a9adb6', 4),
  rect(450, 26, 130, 18, '#a9adb6', 4),
  bogie(150),
  bogie(630),
)

/**
 * The list is spread because glass takes each pane as a separate argument. Starts are 58 apart and
 * panes 38 wide, leaving gaps of 20; the last ends at 494, before the dark front window that
 * begins at 560.
 */
const expressTrain = ({ shell, colour, glass, bogie }: TrainLook) => parts(
  area('M20 216V60Q22 44 40 44H470Q640 50 764 190Q776 214 740 216z', down('#fff', shell, dark(shell, 0.15)), 'stroke="#8f949e" stroke-width="3"'),
  area('M20 150H690Q730 170 756 196H20z', colour),
  area('M20 206H750V216H20z', dark(colour, 0.4)),
  glass(86, ...[0, 1, 2, 3, 4, 5, 6, 7].map(at => [50 + at * 58, 38])),
  area('M566 76Q620 96 664 134H560z', '#3a4a5a'),
  rect(700, 168, 36, 12, '#fff3b8', 6),
  bogie(130),
  bogie(580),
  shine('M60 58H460Q560 60 640 104', 5, 0.7),
)

/**
 * Wheels are drawn around 0,0 once per size and then stamped. Large ones sit at 208 with a radius
 * of 42, small ones at 224 with 26, and both sums give 250, the rail. The rod follows the large
 * wheels so that it lies across them. The smoke has negative y values and rises above the frame.
 */
const steamTrain = ({ colour }: TrainLook) => parts(
  rect(60, 60, 200, 156, matt('#2f323c'), 8),
  rect(40, 40, 240, 26, matt(colour), 8),
  rect(90, 84, 60, 58, window, 4),
  rect(176, 84, 60, 58, window, 4),
  rect(250, 96, 440, 116, down('#5b606c', '#2f323c', '#1d1f26'), 40),
  [330, 440, 550].map(x => rect(x, 96, 12, 116, '#d8b35a')),
  area('M610 98L600 20H666L656 98z', matt('#2f323c')),
  rect(592, 10, 82, 20, '#d8b35a', 5),
  area('M400 98Q400 56 430 56T460 98z', '#d8b35a'),
  disc(690, 154, 40, matt('#2f323c')),
  disc(690, 154, 17, '#fff3b8', 'stroke="#d8b35a" stroke-width="6"'),
  area('M700 214L766 250H680z', colour),
  stamped(wheel(0, 0, 42, 10), ['translate(340 208)', 'translate(440 208)', 'translate(540 208)']),
  line('M340 218H540', '#d8b35a', 11),
  stamped(wheel(0, 0, 26, 8), ['translate(130 224)', 'translate(210 224)', 'translate(640 224)']),
  disc(640, -14, 26, '#fff', 'opacity=".5"'),
  disc(600, -40, 34, '#fff', 'opacity=".35"'),
)

/**
 * Needs two calls to glass because the door panes sit 4 lower than the others. The car number is a
 * roll times ten plus one, so 11 becomes 111 and 98 becomes 981, and it ends in 1 whatever the
 * roll.
 */
const tram = ({ colour, glass, dice, bogie }: TrainLook) => parts(
  area('M60 216V70Q70 30 130 30H650Q710 30 720 70V216z', down(light('#f3e6c8', 0.4), '#f3e6c8'), 'stroke="#8f7a5c" stroke-width="3"'),
  rect(60, 140, 660, 76, matt(colour)),
  rect(60, 134, 660, 9, '#fff'),
  rect(90, 16, 600, 20, dark(colour, 0.2), 10),
  glass(66, ...[0, 1, 2, 3, 4, 5, 6].map(at => [150 + at * 70, 54])),
  [100, 674].map(x => rect(x - 24, 60, 52, 150, light(colour, 0.2), 5, 'stroke="#8f7a5c" stroke-width="3"')),
  glass(70, [84, 36], [658, 36]),
  text(390, 190, 36, '#fff', dice.between(11, 98) * 10 + 1, 'font-weight="700"'),
  line('M390 16L470-30', '#5b606c', 6),
  bogie(190),
  bogie(590),
)

/**
 * The trains return bare art, since size, colour and place are the same for all four. The track
 * comes first so that the wheels stand in front of the rail.
 */
export const train: Draw = (dice) => {
  const look = trainLook(dice)
  const { colour, track } = look
  return {
    width: 780,
    height: 308,
    colour,
    place: 'table',
    art: track + dice.turn([commuterTrain, expressTrain, steamTrain, tram])(look),
  }
}

export const bicycle: Draw = (dice) => {
  const colour = dice.turn(['#3f8f86', '#d8504c', '#2f323c', '#f0b83f', '#f1ede4', '#4f74b5', '#e2a3b0', '#7a9a5f'])
  const saddle = dice.pick(['#8a5a3c', '#2b2b31', '#c98f5a'])
  const tyre = dice.pick(['#2b2b31', '#2b2b31', '#d8b98a'])
  const radius = dice.turn([140, 140, 104])
  // Keeps the wheels on the ground at either size: the middle of the tyre's stroke meets y 474,
  // and the remaining 6 make room for its outer half. A radius of 140 puts the hubs at 334, and
  // 104 at 370.
  const y = 480 - radius - 6
  const [rear, front] = [150, 590]
  const rim = (x: number) => parts(
    disc(x, y, radius, 'none', `stroke="${tyre}" stroke-width="14"`),
    disc(x, y, radius - 11, 'none', 'stroke="#c9ccd3" stroke-width="6"'),
    line(repeat(9, (at) => {
      // One roll of the angle gives both offsets from the hub. Each line runs through the hub to
      // both sides, so nine lines in steps of 20 degrees cover the circle with half a turn. Their
      // ends at radius - 12 stop on the inner metal ring.
      const [dx, dy] = [Math.cos, Math.sin].map(wave => wave(at * Math.PI / 9) * (radius - 12))
      return `M${x - dx} ${y - dy}L${x + dx} ${y + dy}`
    }), '#a9adb6', 2),
    disc(x, y, 12, polished('#c9ccd3')),
  )
  // Three strokes of one path: an edge 2 units wider on each side, the paint, and a thin highlight
  // shifted up and to the left.
  const tube = (d: string, width = 17) => parts(
    line(d, dark(colour, 0.4), width + 4),
    line(d, colour, width),
    line(d, light(colour, 0.6), 4, 'transform="translate(-2 -4)" opacity=".7"'),
  )
  // Gives path data rather than a finished shape, so both guards can be joined into one line. The
  // arc is 14 wider than the wheel and runs clockwise over the top, from just below hub height at
  // the back to the upper front.
  const guard = (x: number) => `M${x - radius - 12} ${y + 10}A${radius + 14} ${radius + 14} 0 0 1 ${x + radius * 0.8} ${y - radius * 0.75}`
  // The rear tubes end at the hub, so they take y from the wheel size, while the pedal axle stays
  // at 340,370. With small wheels the lower tube is level at 370; with large ones it rises to 334
  // at the rear.
  const frame = dice.turn([
    `M340 370L270 150M340 370L530 180M278 176L522 162M${rear} ${y}L340 370M${rear} ${y}L276 170`,
    `M340 370L270 150M340 370Q470 360 526 170M318 300Q440 290 520 150M${rear} ${y}L340 370M${rear} ${y}L282 190`,
    `M340 370L270 150M340 370L530 190M300 250L526 180M${rear} ${y}L340 370M${rear} ${y}L290 220`,
  ])
  const drop = dice.chance(0.3)
  // A basket never goes with drop handlebars. The dice are asked first, so this roll takes place
  // even when drop rules the basket out; swapping the operands would skip it.
  const basket = dice.chance(0.5) && !drop
  // Wheels and chain lie behind the frame. The chain runs from 12 above and below the rear hub to
  // 30 above and below the pedal axle, where the ring of radius 34, painted later, covers its
  // ends. A lamp takes the basket's place whenever there is none, with either kind of handlebar.
  return {
    width: 740,
    height: 480,
    colour,
    place: 'ground',
    foot: [90, 650],
    art: parts(
      rim(rear),
      rim(front),
      dice.chance(0.5) ? line(guard(rear) + guard(front), colour, 9) : '',
      line(`M${rear} ${y - 12}L340 340M${rear} ${y + 12}L340 400`, '#5b606c', 4),
      tube(frame),
      tube(`M516 120L536 190Q560 260 ${front} ${y}`, 14),
      line('M270 150L258 104', '#c9ccd3', 12),
      area('M200 92Q250 80 318 96Q320 112 280 112L210 116Q190 110 200 92', matt(saddle)),
      drop
        ? line('M514 118L506 92H566Q604 96 596 134T556 150', '#3a3c46', 13)
        : parts(
            line('M514 118L502 74Q470 60 440 76', '#c9ccd3', 11),
            line('M470 66L438 78', saddle, 18),
          ),
      basket
        ? parts(
            area('M530 84H668L650 186H550z', '#b98a5c', 'opacity=".9"'),
            line('M540 110H662M544 136H658M548 162H654M560 88L570 184M596 88V184M632 88L626 184', '#7a5433', 4),
          )
        : disc(556, 146, 15, '#fff3b8', 'stroke="#5b606c" stroke-width="5"'),
      disc(340, 370, 34, 'none', 'stroke="#5b606c" stroke-width="9"'),
      line('M340 370L372 424', '#3a3c46', 11),
      line('M354 428h38', '#2b2b31', 13),
      dice.chance(0.4) ? line(`M${rear - 70} 176H270M${rear} ${y}L${rear - 30} 176`, '#5b606c', 8) : '',
    ),
  }
}
