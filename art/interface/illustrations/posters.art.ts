/*
 * Assembles whole popups as single pictures, with grounds, loot, lettering and buttons painted in
 * one string. Since the buttons are only painted, their coordinates are a contract with the screen
 * that puts tap areas on them. The two offers share `posterGround`, whose content is clipped to
 * the plate; what must stay whole is added after it. The city guide is laid out from two tables
 * instead.
 */
import { caption, digits, text, word } from '../../base/lettering';
import { halo } from '../../base/light';
import { COLOR, ENAMEL, type Enamel } from '../../base/palette';
import { at, clip, repeat } from '../../base/svg';
import { heap, ingot, treasureChest } from '../../icons/money';
import { capital, city, town } from '../../scenery/landmarks';
import { button } from '../blocks/controls';
import { board, card, enamelPlate, inset, plaque } from '../blocks/grounds';
import { fittings, rays, sparkle } from '../blocks/ornaments';
import { closeButton } from '../blocks/rounds';
import { boxed } from '../declare';
import { embers, flame } from '../title/flames';

// Pictures that are a whole popup, words and buttons included; the screen lays tap areas over them.

function posterGround(w: number, h: number, enamel: Enamel, content: string): string {
  // The content is cut to the inner field, so rays and flames may overshoot freely. The fittings
  // are added outside the clip and on top.
  return enamelPlate(w, h, enamel, 14) + clip(inset(w, h, 3, 13), content) + fittings(w, h, 0.8);
}

/** The go button lies at 170,440 (220 x 68), the close button's centre at 536,24. */
function tripleRecharge(w: number, h: number): string {
  // The heaps stand 150 to either side of the middle, at 130 and 430, and the chest comes last so
  // that it overlaps them.
  const hoard =
    at(w / 2 - 150, 360, heap(8, ingot()), 1.9) +
    at(w / 2 + 150, 360, heap(10, ingot()), 1.9) +
    at(w / 2, 310, treasureChest(), 2.7);
  // The painting of the buttons must keep to the places named above; 170 is also what centres a
  // button of 220 in a width of 560.
  return [
    posterGround(w, h, 'red', rays(w / 2, 290, 330)),
    hoard + sparkle(170, 250, 16) + sparkle(392, 230, 12),
    word(w / 2, 74, '开服限时返利', 62),
    word(w / 2 - 60, 168, '充值', 60, { align: 'end' }) +
      digits(w / 2 - 12, 160, '3', 116) +
      word(w / 2 + 34, 168, '倍元宝', 60, { align: 'start' }),
    caption(w / 2, 410, '开服前三天，每档首次充值可得三倍元宝', 22),
    at(170, 440, button(220, 68, 'gold', '前往充值')),
    at(536, 24, closeButton()),
  ].join('');
}

/** Shown at 125 % around 320,476, which puts the buttons below the screen's tap areas. */
function bloodWar(w: number, h: number): string {
  const burning = rays(112, 190, 190) + at(112, 330, capital(), 0.95);
  // The flames stand 14 below the lower edge, so the clip hides their feet. The remainder varies
  // their scale without chance: 0.8, 1.28, 1.12, 0.96, then again from the start, while the tilt
  // alternates between 8 and -8.
  const blaze = repeat(8, (i) => flame(20 + i * 64, h + 14, 0.8 + ((i * 3) % 4) * 0.16, i % 2 ? 8 : -8));
  return [
    posterGround(w, h, 'dark', halo(140, 220, 260, ENAMEL.red.body, 0.9) + burning + blaze + embers(0, 0, w, h, 30)),
    word(322, 124, '联盟血战', 62, { metal: 'fire' }),
    caption(322, 184, '攻城略地 · 问鼎霸主', 22, { font: 'serif', fill: '#FFD87A' }),
    at(281, 282, button(160, 60, 'gold', '立即前往')),
    at(459, 63, closeButton(), 0.8),
  ].join('');
}

/**
 * The order here is the order of the rows, and the first entry is the function that draws the
 * city, called only when the row is built.
 */
const CITY_LEVELS = [
  [town, '一级城池', '8万'],
  [city, '二级城池', '32万'],
  [capital, '三级城池', '72万'],
] as const;
const CITY_RULES = [
  '宣战期间，盟主或副盟主可用联盟资金竞价。',
  '出价最高的联盟获得攻城资格，落选则退还。',
  '只有已报名的成员才会参战。',
  '攻下城池得破城奖励，每日再得占领奖励。',
  '首个攻下城池的联盟另得首次破城奖励。',
];

function cityRules(w: number, h: number): string {
  // Rows are 136 apart and a card is 126 high, which leaves gaps of 10. Three levels end at 336 +
  // 126 = 462; a fourth would run from 472 into the rules.
  const rows = CITY_LEVELS.map(([draw, level, increment], i) => {
    const words =
      text(180, 44, level, 28, { font: 'serif', align: 'start' }) +
      text(180, 84, `每次竞价增加${increment}联盟资金`, 21, { align: 'start', fill: COLOR.textSoft });
    return at(40, 64 + i * 136, card(w - 80, 126) + at(90, 112, draw(), 0.4) + words);
  });
  // The number comes from the position, so the table holds plain sentences. Five rules stand at
  // 506 to 698, in steps of 48, within a height of 770.
  const rules = CITY_RULES.map((rule, i) => text(50, 506 + i * 48, `${i + 1}. ${rule}`, 22, { align: 'start' }));
  // The title plaque starts 34 above the board and sits over its upper edge, so it has to follow
  // the board. The export asks for a bleed of 54, more than this overhang.
  return (
    board(w, h, true) +
    rows.join('') +
    rules.join('') +
    at(w / 2 - 145, -34, plaque(290)) +
    word(w / 2, -1, '城池说明', 50)
  );
}

export default [
  boxed('res/ui/xianshifanlitu', [560, 540], tripleRecharge, { density: 1.5, bleed: 16 }),
  boxed('res/ui/xzsgy', [480, 360], bloodWar),
  boxed('res/lmz_sm', [580, 770], cityRules, { density: 1.5, bleed: 54 }),
];
