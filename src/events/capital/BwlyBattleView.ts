/*
 * Lays out the battle at one gate: the guard with his speech bubble, a strip of time and bonus,
 * his life bar, the buttons of both sides and the ranking of damage. It draws no record itself; a
 * concrete subclass supplies updateUI, which CapitalView calls with the event's record, and fills
 * the public labels there. The buttons hang in two boxes, img_atk and img_def, which both start
 * hidden, so neither side's show until a subclass reveals its box. Waiting times run in Cooldown
 * strips, which hide themselves at the end.
 */
import { TEXT_BWLY_BATTLE_LAB_2, TEXT_BWLY_BATTLE_LAB_12 } from '@/core/texts';
import { Box, Label, Picture, type Placement, Timeline } from '@/engine';
import { Bar } from '@/ui/kit/Bar';
import { TextButton } from '@/ui/kit/buttons';
import { Countdown } from '@/ui/kit/Countdown';
import { HeroFigure } from '@/ui/kit/HeroFigure';
import type { Enamel } from '@/ui/kit/iconFace';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PlayerHead } from '@/ui/kit/PlayerHead';
import { OwnLine, RankingRow } from '@/ui/kit/Ranking';
import { SideButton } from '@/ui/kit/SideButton';
import { WellList } from '@/ui/kit/WellList';
import { TEXT_PDPL_LAB_8 } from '../rebellion/texts';
import { BURNING_GATE } from './art';
import { CapitalView } from './CapitalView';
import * as texts from './texts';

/** The guard stands further back while the attackers' buttons lie before him. */
export const GUARD_FEET = { defending: 548, attacking: 514 };
/**
 * The list begins at y 678. With 266 it ends at 944, just above the player's own line at 948; with
 * 310 it ends at 988 and covers that line's place, so the taller value needs the own line hidden.
 */
export const RANKING_HEIGHT = { alone: 310, aboveOwnLine: 266 };

/**
 * Shared by the life bar and the texts on it, so that they keep the same size.
 */
const LIFE = { x: 124, y: 172, width: 456, height: 34 };

/** A strip that is only there while its time runs. */
class Cooldown extends Picture {
  readonly lab_time: Countdown;

  /**
   * The size is that of the digits and room is the width they are centred in; the rest places the
   * picture. The x and y are the strip's middle, because of the anchor.
   */
  constructor({ size, room, ...place }: Placement & { size: number; room: number }) {
    super('tongyong/plate.png', { anchor: 0.5, visible: false, ...place });
    this.lab_time = this.add(new Countdown({ ...LOOK.scene, size, width: room, height: this.height, align: 'center' }));
    // Goes through show, so that the deadline is cleared together with the strip.
    this.lab_time.onEnd = () => this.show(undefined);
  }

  /**
   * The deadline must be set first, since visibility is read from the seconds it leaves. With a
   * deadline already past the strip stays hidden.
   */
  show(until: number | undefined) {
    this.lab_time.until = until;
    this.visible = this.lab_time.secondsLeft > 0;
  }
}

class SkillButton extends SideButton {
  readonly cooldown = this.add(new Cooldown({ x: 38, y: 42, width: 96, height: 28, room: 96, size: 17, depth: 3 }));
}

class AttackerRow extends RankingRow {
  /**
   * Ends 20 short of the row's right edge. The width is known here because field initialisers run
   * after super has returned.
   */
  readonly lab_2 = this.add(
    new Label(TEXT_BWLY_BATTLE_LAB_2, { ...LOOK.note, x: this.width - 20, y: 24, anchor: [1, 0.5] }),
  );

  constructor(width: number) {
    super({ width, height: 80 });
    this.head.scale.set(0.92);
    // Puts the damage below the caption, whose middle is at y 24.
    this.lab_value.y = 53;
    this.lab_value.color = COLOR.cinnabar;
  }
}

export abstract class BwlyBattleView extends CapitalView {
  readonly ani_hero = this.add(new HeroFigure({ x: 320, y: GUARD_FEET.attacking, scale: 1.45 }));
  /**
   * The anchor makes x and y the bubble's lower left corner, beside the guard's head.
   */
  private readonly bubble = this.add(
    new Picture('herotalk/ui_qipao2.png', { x: 416, y: 352, width: 176, height: 88, anchor: [0, 1] }),
  );
  readonly lab_4 = this.bubble.add(
    new Label(texts.TEXT_BWLY_BATTLE_LAB_4, { ...LOOK.toast, size: 19, x: 18, y: 19, width: 146, wrap: true }),
  );

  /**
   * Holds two pairs of caption and value: the time left at x 94 and 224, the attackers' bonus at
   * 356 and 450.
   */
  private readonly strip = this.add(new Picture('tongyong/heidi1.png', { x: 50, y: 210, width: 556, height: 32 }));
  readonly lab_3 = this.strip.add(new Label(texts.TEXT_BWLY_BATTLE_LAB_3, { ...LOOK.scene, x: 94, height: 32 }));
  readonly lab_time = this.strip.add(new Countdown({ ...LOOK.scene, color: COLOR.gold, x: 224, height: 32 }));
  readonly lab_7 = this.strip.add(new Label(texts.TEXT_BWLY_BATTLE_LAB_7, { ...LOOK.scene, x: 356, height: 32 }));
  readonly lab_guwu = this.strip.add(new Label('', { ...LOOK.scene, color: '#92f9a7', x: 450, height: 32 }));
  readonly pro_hp = this.add(new Bar('red', LIFE));
  /**
   * Must stand before the two labels that use it, as fields are set in order. The text runs from
   * 22 to 438 on a bar 456 wide; the name keeps to the left and the life to the right of the same
   * space.
   */
  private readonly onBar = { ...LOOK.scene, size: 21, x: 22, width: LIFE.width - 40, height: LIFE.height };
  readonly lab_name = this.pro_hp.add(new Label('', this.onBar));
  readonly lab_count = this.pro_hp.add(new Label('', { ...this.onBar, align: 'right' }));
  readonly img_head = this.add(new PlayerHead({ x: 94, y: 196, size: 88 }));
  readonly btn_reward = this.add(new SideButton('', 'tongyong/hd_tequanbaoxiang.png', 'gold', { x: 544, y: 566 }));

  readonly img_atk = this.add(new Box({ visible: false }));
  readonly btn_fight = this.img_atk.add(
    new TextButton(texts.TEXT_BWLY_BATTLE_LAB_8, 'gold', { x: 320, y: 592, width: 200 }),
  );
  readonly img_cd = this.img_atk.add(new Cooldown({ x: 320, y: 530, width: 256, height: 54, room: 150, size: 24 }));
  /**
   * A child of the cooldown strip, so it appears and vanishes with the waiting time.
   */
  readonly btn_refresh = this.img_cd.add(
    new TextButton(texts.TEXT_BWLY_BATTLE_LAB_11, 'blue', { x: 198, y: 27, width: 104, height: 44 }),
  );

  readonly img_def = this.add(new Box({ visible: false }));
  private readonly band = this.img_def.add(
    new Picture('tongyong/band_red.png', { x: 170, y: 572, width: 300, height: 46 }),
  );
  readonly lab_15 = this.band.add(
    new Label(texts.TEXT_BWLY_BATTLE_LAB_15, { ...LOOK.name, x: 150, y: 22, anchor: 0.5 }),
  );

  /** By the skill's number. */
  readonly skills = (
    [
      [this.img_def, texts.TEXT_BWLY_BATTLE_LAB_14, 'hulu1', 'green', 450],
      [this.img_def, texts.TEXT_BWLY_BATTLE_LAB_13, 'gn_guoguanzhanjiangtu', 'dark', 566],
      [this.img_def, TEXT_BWLY_BATTLE_LAB_12, 'hulu2', 'violet', 334],
      [this.img_atk, texts.TEXT_BWLY_BATTLE_LAB_10, 'guwu', 'blue', 566],
    ] satisfies [Box, string, string, Enamel, number][]
  ).map(([side, name, icon, enamel, y], skill) =>
    side.add(new SkillButton(name, `tongyong/${icon}.png`, enamel, { name: `btn_${skill}`, x: 96, y })),
  );

  private readonly header = this.add(new Picture('tongyong/hongdi.png', { x: 40, y: 638, width: 560, height: 38 }));
  readonly lab_1 = this.header.add(
    new Label(texts.TEXT_BWLY_BATTLE_LAB_1, { ...LOOK.menu, x: 280, y: 19, anchor: 0.5 }),
  );
  readonly lst_rank = this.add(
    new WellList((width) => new AttackerRow(width), {
      x: 40,
      y: 678,
      width: 560,
      height: RANKING_HEIGHT.aboveOwnLine,
      gapY: 2,
      empty: TEXT_PDPL_LAB_8,
    }),
  );
  readonly img_rank1 = this.add(new OwnLine({ x: 40, y: 948, height: 42 }));

  constructor() {
    super(BURNING_GATE);
    // Gives the bar a value to show until the first record arrives.
    this.pro_hp.value = 1;
    // One loop drives both tracks. The bubble tilts twice by key 20 and then rests upright until
    // 40, so its restart shows no jump; the glow on the refresh button pulses through the whole
    // loop.
    new Timeline(this, 24, 40)
      .track(this.bubble, { angle: { 0: 0, 5: -5, 10: 0, 15: -5, 20: 0 } })
      .track(
        this.btn_refresh.add(new Picture('tongyong/button_blue.png', { width: 104, height: 44, additive: true })),
        {
          alpha: { 0: 0.5, 10: 0.1, 20: 0.4, 30: 0.1, 40: 0.4 },
        },
      )
      .play({ loop: true });
  }
}
