/*
 * Builds the colours and pictures of a check-in game and offers them in two forms. Small helpers
 * draw shapes as SVG text, and `sections` collects the results under a section and a key. `skin`
 * is the same tree with each picture replaced by an address made of both names, and `skinPicture`
 * takes such a name apart again to find the markup. All of it is computed once, when the module
 * loads.
 */
import { box, coin, disc, face, svg, ticket, words } from './campaigns'

/**
 * Some of these stand in `sections` as values of their own, where the leading # is what marks a
 * colour; a colour written as a name would be turned into a picture's address.
 */
const [orange, cream, brown, green, blue] = ['#ff7a2e', '#fffaf0', '#5a3214', '#2fbf71', '#4aa8ff']
const icon = (content: string) => svg(100, 100, content)
/**
 * Scales about the drawing's own 0 0 and then moves it, so x and y are in units of the surrounding
 * picture.
 */
const placed = (x: number, y: number, scale: number, content: string) => `<g transform="translate(${x} ${y}) scale(${scale})">${content}</g>`
const stroke = (path: string, colour: string, width = 9) => `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`

/**
 * The cat, star, gift and die are bare shapes in a square of 100, without an svg element, so that
 * they can be wrapped by `icon` or set into a larger picture by `placed`.
 */
const cat = `<path d="M14 40 16 4l28 16zM86 40 84 4 56 20z" fill="#ffb340"/>${face('#fff3dc')}`
const star = '<path d="m50 8 12 27 30 3-22 20 6 30-26-15-26 15 6-30L8 38l30-3z" fill="#fff36b"/>'
const gift = box(16, 42, 68, 48, 8, '#ff4d5e') + box(10, 28, 80, 20, 6, '#ff7080') + box(43, 28, 14, 62, 0, '#ffe27a') + stroke('M50 26C20 0 24 34 50 26c26 8 30-26 0 0', '#ffe27a', 7)
const die = box(14, 14, 72, 72, 18, blue) + [[34, 34], [66, 34], [50, 50], [34, 66], [66, 66]].map(([x, y]) => disc(x, y, 7, '#fff')).join('')
/**
 * Already a whole picture, unlike the shapes above, so `rewards` takes it without `icon`. The mark
 * sits in the lower right corner, and the rest stays transparent.
 */
const tick = icon(disc(74, 74, 22, green) + stroke('m63 74 8 9 14-17', '#fff', 6))
/**
 * Cloud and tree are drawn around 0 0 and reach into negative coordinates, so they need `placed`
 * to be seen whole.
 */
const cloud = disc(0, 0, 36, '#fff') + disc(44, -14, 46, '#fff') + disc(92, 2, 34, '#fff')
const tree = box(-6, 20, 12, 40, 4, '#a9703a') + disc(0, 0, 38, '#3cb868') + disc(-12, -10, 20, '#62d488')
/**
 * The gradient travels with the box that uses it. Its id is fixed, so a picture should contain
 * this piece once.
 */
const sky = `<linearGradient id="sky" x2="0" y2="1"><stop stop-color="#3fa9f5"/><stop offset="1" stop-color="#d6f3ff"/></linearGradient>${box(0, 0, 750, 500, 0, 'url(#sky)')}`

/**
 * The side is drawn first and reaches lower than the top, which gives the tile its thickness. At
 * scale 0.7 the content is 70 wide and starts at 33, so its middle is at 68, half of 136.
 */
const tile = (top: string, side: string, content = '') => svg(136, 136, box(13, 26, 110, 106, 24, side) + box(13, 18, 110, 96, 24, top) + placed(33, 30, 0.7, content))
/**
 * A radius of half the height makes the ends round, and the text grows with the height: 36 high
 * gives letters of 21.6.
 */
const pill = (width: number, height: number, fill: string, label = '') =>
  svg(width, height, box(0, 0, width, height, height / 2, fill) + words(width / 2, height / 2, height * 0.6, '#fff', label))
/**
 * The cat comes first, so the coloured band hides its lowest part. The cream panel runs from 170
 * to 370 in a picture only 260 high, so its lower round corners are cut off and the edge meets the
 * next piece straight.
 */
const header = (title: string, fill = orange) =>
  svg(620, 260, placed(230, 10, 1.6, cat) + box(0, 170, 620, 200, 48, cream) + box(120, 150, 380, 92, 46, fill) + words(310, 196, 48, '#fff', title))
/**
 * As wide as the header and the bottom and plain cream, so it joins them without a seam at
 * whatever height it is shown.
 */
const middle = svg(620, 10, box(0, 0, 620, 10, 0, cream))
/**
 * The panel starts 60 above the picture, which hides its upper corners of radius 48 and leaves
 * only the lower ones round.
 */
const bottom = (height: number, content = '') => svg(620, height, box(0, -60, 620, height + 60, 48, cream) + content)
const verdict = (fill: string) => bottom(160, box(100, 34, 420, 92, 46, fill) + words(310, 80, 32, '#fff', '查看解析'))
/**
 * The same trick as in `header`: the panel is 200 high and the picture 130, so only the upper
 * corners show.
 */
const drawerHead = (content: string) => svg(750, 130, box(0, 0, 750, 200, 48, cream) + content)
/**
 * The halves are 375 wide. With `active` 1 the highlight runs from 415 to 710, and its title is
 * centred at 562.
 */
const tabs = (active: number) => drawerHead(box(40 + 375 * active, 28, 295, 80, 40, orange)
  + ['我的奖励', '我的任务'].map((title, index) => words(187 + 375 * index, 68, 34, index === active ? '#fff' : brown, title)).join(''))
/**
 * Each slice is drawn at the top, 15 degrees to either side of upright, and turned about the
 * centre: 250 - 230 * sin 15° gives the 190.5 in the path. Twelve slices numbered 1 to 6 twice put
 * equal numbers opposite each other. The frame in `home` uses the same square of 500 and the same
 * centre; its dots, 61.78 apart on a circle of radius 236, come to 24, two for each slice.
 */
const segments = Array.from({ length: 12 }, (_, index) =>
  `<g transform="rotate(${30 * index} 250 250)"><path d="M250 250 190.5 27.8a230 230 0 0 1 119 0z" fill="${index % 2 ? '#ffe2a8' : '#fff'}"/>${words(250, 86, 54, orange, index % 6 + 1)}</g>`)
/**
 * Shared by the global reward styles and the streak sidebar, so a change here shows in both.
 */
const rewards = { Wheel: icon(die), Points: icon(coin('积')), Coupon: icon(ticket('券')), Received: tick }
/**
 * Joins the prefix to each name: `bottom` and `Wheel` give `bottomWheel`. Families spread into one
 * section may share a prefix as long as the names differ, for a later equal key silently replaces
 * the earlier one.
 */
const family = (prefix: string, members: Record<string, string>) => Object.fromEntries(Object.entries(members).map(([name, value]) => [prefix + name, value]))

/** Colours, and pictures as their markup. */
const sections: Record<string, Record<string, string>> = {
  global: {
    ...family('textColors', { Body: brown, Strong: '#f25c19', SubText: '#8a6a50', Calendar: brown }),
    ...family('cardColors', { Content: '#ffefd2', Border: '#ffd9a0', RewardBackground: '#ffefd2' }),
    ...family('progress', { ReachedColor: orange, UnreachedColor: '#ecdcc4', NodeReached: icon(disc(50, 50, 50, orange)), NodeUnreached: icon(disc(50, 50, 50, '#ecdcc4')) }),
    ...family('rewardStyles', { ...rewards, AnswerWrong: icon(disc(50, 50, 44, '#9aa7c7') + stroke('m35 35 30 30m0-30L35 65', '#fff')) }),
    closeButton: icon(disc(50, 50, 48, '#fff') + stroke('m35 35 30 30m0-30L35 65', brown)),
  },
  home: {
    boardBackgroundColor: '#8fdc7a',
    boardBackgroundImage: svg(750, 1624, `${sky}${placed(-10, 250, 1, cloud)}${placed(620, 130, 0.8, cloud)}<path d="M0 370q190-80 380-10t370-20v1284H0z" fill="#8fdc7a"/>`
    + `${placed(230, 540, 1, tree)}${placed(320, 900, 0.8, tree)}${words(375, 196, 96, '#1f6fc0', '签到大富翁')}${words(375, 188, 96, '#fff36b', '签到大富翁')}${words(375, 274, 30, '#14508f', '天天签到 · 转盘走格赢好礼')}`),
    boardCharacter: svg(136, 160, box(40, 92, 56, 52, 22, '#ff4d5e') + placed(14, 10, 1.08, cat)),
    ...family('boardGridStyles', {
      Normal: tile('#fff3dc', '#e8c48c', coin('积')),
      Lucky: tile('#ff9ac4', '#e06a9c', star),
      Treasure: tile('#ffd45c', '#e8a520', gift),
      Task: tile('#7cc4ff', '#4a94dc', words(50, 50, 84, '#fff', '?')),
      Blank: tile('#fff3dc', '#e8c48c'),
    }),
    ...family('streakSidebarRewardStyles', rewards),
    streakSidebarBackground: svg(132, 460, box(0, 0, 132, 460, 28, cream)),
    streakSidebarCalendarIcon: icon(box(10, 14, 80, 76, 14, '#ffe2a8') + box(10, 14, 80, 24, 12, orange) + stroke('m34 62 12 12 22-24', orange)),
    ...family('bottom', {
      Wheel: svg(500, 500, segments.join('')),
      WheelFrame: svg(500, 500, `<g fill="none"><circle cx="250" cy="250" r="236" stroke="${orange}" stroke-width="28"/><circle cx="250" cy="250" r="236" stroke="#fff36b" stroke-width="12" stroke-dasharray="0 61.78" stroke-linecap="round"/></g><path d="m250 120 30 60h-60z" fill="#ff4d5e"/>`),
      WheelButton: icon(disc(50, 50, 50, '#fff') + disc(50, 50, 45, '#ff4d5e') + words(50, 46, 36, '#fff', 'GO')),
      WheelCount: pill(100, 46, '#ffe27a'),
      BaseImage: svg(750, 282, '<path d="M0 60q375-110 750 0v222H0z" fill="#3cb868"/>'),
      RuleButton: icon(disc(50, 50, 50, cream) + stroke('M32 34h36M32 50h36M32 66h22', orange)),
      RewardButton: icon(disc(50, 50, 50, cream) + placed(15, 12, 0.7, gift)),
      Badge: icon(disc(50, 50, 50, '#ff3d58')),
      RuleTextColor: '#fff',
      RewardTextColor: '#fff',
    }),
  },
  popup: {
    ...family('header', { Congrats: header('恭喜获得'), Task: header('限时任务', blue), Gift: header('答题有礼'), Success: header('签到成功'), Tips: header('温馨提示') }),
    ...family('header', { Correct: header('回答正确', green), Wrong: header('回答错误', '#7c8bb3'), Review: header('答案解析', blue) }),
    ...family('middle', { Common: middle, Correct: middle, Wrong: middle }),
    ...family('bottom', { Common: bottom(50), CommonButton: bottom(160), Correct: verdict(green), Wrong: verdict('#7c8bb3') }),
    ...family('button', { DefaultImage: pill(420, 92, orange), BlessingImage: pill(420, 92, orange), DisabledImage: pill(420, 92, '#e3d5c2'), DefaultTextColor: '#fff', DisabledTextColor: '#8a6a50' }),
    ...family('tags', { SignInImage: pill(110, 36, orange, '签到奖'), StreakImage: pill(110, 36, blue, '连签奖'), SignInBackground: '#f25c19', StreakBackground: '#1f7fe0' }),
    ...family('answerTextColor', { SingleChoice: pill(72, 36, blue, '单选'), MultipleChoice: pill(72, 36, blue, '多选') }),
    ...family('answerTextColorSelected', { Background: '#fff', Text: '#f25c19', Border: orange }),
    ...family('answerTextColorCorrect', { Background: '#e3f9ec', Text: '#128a4a', Border: green }),
    ...family('answerTextColorWrong', { Background: '#ffe8ea', Text: '#e5304a', Border: '#ff7080' }),
    fullImageBlessing: svg(620, 700, box(0, 0, 620, 700, 48, cream) + disc(310, 220, 170, '#ffe2a8') + placed(180, 90, 2.6, cat) + placed(80, 70, 0.7, star)),
  },
  drawer: {
    ...family('header', { Reward: tabs(0), Task: tabs(1), Calendar: drawerHead(words(375, 76, 44, brown, '签到日历')) }),
    ...family('buttonAndBadge', { RewardButton: pill(140, 60, orange), TaskButton: pill(140, 60, blue), RewardTextColor: '#fff', TaskTextColor: '#fff' }),
    ...family('buttonAndBadge', { SignedBadge: icon(coin('')), TodayBadge: icon(star) }),
    middleConnection: middle,
    bottomCommon: middle,
  },
  rule: { ruleBackgroundColor: '#d6f3ff', ruleBackgroundImage: svg(750, 500, sky + placed(620, 130, 0.8, cloud)) },
}

/** The look of the check-in game, as the service sends it. */
export const skin = Object.fromEntries(Object.entries(sections).map(([section, values]) =>
  [section, Object.fromEntries(Object.entries(values).map(([key, value]) => [key, value.startsWith('#') ? value : `/pictures/skin/${section}-${key}.svg`]))]))

/**
 * Takes the part of an address between the folder and `.svg`, such as `home-bottomWheel`.
 */
export function skinPicture(name: string): string | undefined {
  // This relies on section names and keys being free of hyphens; with one in a key, only the part
  // before it would be looked up.
  const [section, key] = name.split('-')
  // The section is checked first, since looking for a key in a missing section would throw. Own
  // properties alone count, so `constructor` finds nothing, and a name without a hyphen leaves the
  // key undefined and gives undefined as well.
  return Object.hasOwn(sections, section) && Object.hasOwn(sections[section], key) ? sections[section][key] : undefined
}
