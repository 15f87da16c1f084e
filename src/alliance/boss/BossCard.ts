/*
 * Draws one row of the boss table as a card, in one of three states chosen by comparing the row's
 * level with the standing's boss: lower is fallen, equal is current, higher is out of reach. The
 * widgets are built once per card, and show refills them and switches them on or off, so it must
 * set each one whatever the card showed before. Clicks go out through the BossActions given to the
 * constructor; the card itself sends nothing.
 */
import { format } from '@/core/format';
import { rewardsOf } from '@/core/rewards';
import { Box, FrameAnimation, Label, Picture } from '@/engine';
import { Bar } from '@/ui/kit/Bar';
import { TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { RewardStrip } from '@/ui/rewards';
import type { BossStanding } from './state';
import type { GangBossRow } from './tables';
import * as texts from './texts';

export const LAIRS = [1, 2, 3, 4].map((number) => `res/ui/lianmeng_shouling${number}.png`);

export interface BossActions {
  challenge(row: GangBossRow): void;
  claim(row: GangBossRow): void;
}

const SIZE = { width: 548, height: 204 };
const LEFT = 196;
const CORNER = { x: 474, y: 152 };
const line = (x: number) => ({ x, y: 86, anchor: [0, 0.5] }) as const;

/** A boss before his lair: fallen, at bay, or still out of reach. */
export class BossCard extends Box {
  readonly img_bg = this.add(new Picture('', SIZE));
  readonly ani_hero = this.img_bg.add(new FrameAnimation('', { x: 98, y: 186, play: false }));
  readonly img_kill = this.img_bg.add(new Picture('word/yijibai.png', { x: 98, y: 150, anchor: 0.5 }));
  /**
   * The y after the spread wins over the 86 that line gives, which keeps the name off the row of
   * the captions.
   */
  readonly lab_name = this.img_bg.add(
    new Label('', { ...LOOK.menu, size: 30, color: COLOR.gold, ...line(LEFT), y: 40, width: 330 }),
  );
  readonly pro_hp = this.img_bg.add(new Bar('red', { x: LEFT, y: 72, width: 334, height: 28 }));
  readonly lab_3 = this.img_bg.add(new Label(texts.TEXT_GANG_BOSS_LAB_3, { ...LOOK.scene, ...line(LEFT) }));
  readonly lab_killname = this.img_bg.add(
    new Label('', { ...LOOK.scene, color: '#8ff0b0', ...line(LEFT + 98), width: 230 }),
  );
  readonly lab_5 = this.img_bg.add(new Label(texts.TEXT_GANG_BOSS_LAB_5, { ...LOOK.scene, ...line(LEFT) }));
  readonly lst_reward = this.img_bg.add(
    new RewardStrip({ x: LEFT - 4, y: 115, width: 222, size: 66, gap: 5, centred: false }),
  );
  readonly img_got = this.img_bg.add(new Picture('word/jiangliyilingqu.png', { ...CORNER, anchor: 0.5 }));
  readonly btn_get = this.img_bg.add(new TextButton('', 'red', { ...CORNER, width: 118, height: 60 }));
  readonly img_lit = this.add(new Picture('tongyong/selection.png', SIZE));

  constructor(private readonly actions: BossActions) {
    super(SIZE);
  }

  show(row: GangBossRow, { boss, rate, dplist, claimed }: BossStanding) {
    const [isFallen, isCurrent] = [row.level < boss, row.level === boss];
    // Levels count from 1 and the lairs repeat: with four pictures, level 4 takes index 3 and
    // level 5 index 0 again.
    this.img_bg.skin = LAIRS[(row.level - 1) % LAIRS.length] ?? '';
    this.lab_name.text = format(texts.TEXT_GANG_BOSS_LAB_4, row.level) + row.name;
    this.lst_reward.show(rewardsOf(row));
    this.ani_hero.source = row.animation;
    if (isCurrent) this.ani_hero.play('ani_stand', { loop: true });
    else this.ani_hero.showFrame('ani_stand');

    this.img_bg.grey = this.lab_5.visible = row.level > boss;
    this.pro_hp.visible = this.img_lit.visible = isCurrent;
    this.pro_hp.show(rate, 100, `${rate}%`);
    this.img_kill.visible = this.lab_3.visible = this.lab_killname.visible = isFallen;
    // Level 3 is found at index 2. An entry missing for a fallen boss is logged, and the name
    // stays empty.
    const best = dplist?.[row.level - 1];
    if (isFallen && !best) console.error(`No best attacker is known for alliance boss ${row.level}`);
    this.lab_killname.text = best?.name ?? '';

    this.img_got.visible = isFallen && claimed.includes(row.level);
    // With boss 3 and claimed [1], card 1 shows the taken mark, card 2 the claim button, card 3
    // the challenge button and card 4 neither. Mark and button share CORNER, so they must not be
    // visible together.
    this.btn_get.visible = row.level <= boss && !this.img_got.visible;
    const [challenge, claim] = texts.TEXT_GANG_BOSS_BTN_LAB;
    if (isCurrent) this.btn_get.offer(challenge, 'red', () => this.actions.challenge(row), 'once');
    else this.btn_get.offer(claim, 'green', () => this.actions.claim(row), 'nothing');
  }
}
