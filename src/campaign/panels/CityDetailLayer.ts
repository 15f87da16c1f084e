/*
 * Lays out the stage detail popup: the gate with the stage's name and wave count, the garrison
 * with its general and defenders, and the rewards. `StageSheet` drives it: its `init` calls
 * `showStage` for the current stage, and its watch on the wave step leads to `showProgress`. This
 * class supplies the controls that the base handles, and fills in the rest. With no current stage
 * in the session, the names, heads and rewards stay empty.
 */
import { UnitHead } from '@/battle/results/UnitHead';
import { heroRow } from '@/core/heroes/tables';
import { rewardsOf } from '@/core/rewards';
import type { StageRow } from '@/core/stages';
import { FrameAnimation, Label, List, Picture } from '@/engine';
import { Board } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { showHeroAni } from '@/ui/kit/HeroFigure';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { RewardStrip } from '@/ui/rewards';
import { screen, UI_Name_CityDetail, UI_Name_EnemyDetail } from '@/ui/screens';
import type { WaveProgress } from '../state';
import * as texts from '../texts';
import { MountedPainting, NameFlag } from './parts';
import { StageSheet } from './StageSheet';

/**
 * Merges this class into the shared screen map, so that looking the screen up by name gives its
 * real type.
 */
declare module '@/ui/screens' {
  interface Screens {
    CityDetailLayer: CityDetailLayer;
  }
}

const HEADING = { ...LOOK.menu, color: COLOR.gold, anchor: 0.5 };

/** Who holds the current stage, and what it yields. */
export class CityDetailLayer extends StageSheet {
  private readonly board = this.add(
    new Board({ x: 22, y: 126, width: 596, height: 880, title: 'word/chengchixiangqing.png' }),
  );
  readonly btn_close = this.board.btn_close;
  /**
   * The window is 170 high, so just the lower part of the 300 high painting shows.
   */
  private readonly gate = this.add(new MountedPainting('res/ui/chenglou.png', { x: 60, y: 181, height: 170 }));
  /**
   * Added to the mount and not to its `canvas`, so the painting's window does not clip it and its
   * place counts from the mount's corner.
   */
  private readonly band = this.gate.add(new Picture('tongyong/topbar.png', { x: 265, y: 97, width: 260, height: 78 }));
  readonly lab_name = this.band.add(
    new Label('', { ...LOOK.plaque, size: 28, x: 46, y: 6, width: 200, height: 40, align: 'right' }),
  );
  readonly lab_count = this.band.add(
    new Label('', { ...LOOK.light, color: COLOR.muted, x: 246, y: 57, anchor: [1, 0.5] }),
  );

  private readonly garrison = this.add(new Picture('tongyong/xiaodi2.png', { x: 55, y: 364, width: 530, height: 300 }));
  readonly dais = this.garrison.add(new Picture('tongyong/dais.png', { x: 178, y: 232, width: 180, anchor: 0.5 }));
  private readonly flag = this.garrison.add(new NameFlag({ x: 68, y: 14, scale: 0.8 }));
  readonly lab_heroName = this.flag.lab_name;
  readonly ani_hero = this.garrison.add(new FrameAnimation('', { x: 184, y: 228, scale: 1.05, play: false }));
  readonly img_main = this.garrison.add(new Picture('tongyong/zhujiang.png', { x: 178, y: 270, anchor: 0.5 }));
  readonly lab_2 = this.garrison.add(new Label(texts.TEXT_CITY_DETAIL_LAB_2, { ...HEADING, x: 400, y: 34 }));
  /**
   * Three heads of 70, two gaps of 7 and a padding of 2 on both sides make up the width: 210 + 14
   * + 4 = 228.
   */
  readonly lst_heros = this.garrison.add(
    new List(() => new UnitHead(70), {
      x: 286,
      y: 58,
      width: 228,
      height: 154,
      columns: 3,
      gapX: 7,
      gapY: 8,
      padding: 2,
    }),
  );
  readonly btn_detail = this.garrison.add(
    new TextButton(texts.TEXT_CITY_DETAIL_BTN_2, 'blue', { x: 400, y: 252, width: 160, height: 54 }),
  );

  private readonly spoils = this.add(new Picture('tongyong/xiaodi2.png', { x: 55, y: 672, width: 530, height: 184 }));
  readonly lab_1 = this.spoils.add(new Label(texts.TEXT_CITY_DETAIL_LAB_1, { ...HEADING, x: 265, y: 28 }));
  readonly lst_reward = this.spoils.add(new RewardStrip({ x: 12, y: 42, width: 506, caption: 'plain', gap: 34 }));

  /**
   * Added before `lab_tip`, which has the same centre, so that the tag lies beneath the words.
   */
  readonly img_tip = this.add(new Picture('tongyong/tag.png', { x: 320, y: 880, width: 170, height: 32, anchor: 0.5 }));
  /**
   * The base writes the verdict on the waves here and colours it; a sheet without this label gets
   * no verdict.
   */
  override readonly lab_tip = this.add(new Label('', { ...LOOK.light, x: 320, y: 880, anchor: 0.5 }));
  readonly btn_fight = this.add(
    new TextButton(texts.TEXT_CITY_DETAIL_BTN_1, 'gold', { x: 320, y: 938, width: 196, height: 68 }),
  );

  /**
   * The tag is listed with its label, or it would stay behind empty once the realm is won and the
   * base hides these controls.
   */
  protected override get callsToFight() {
    return [this.btn_fight, this.img_tip, this.lab_tip];
  }

  protected showStage(stage: StageRow) {
    this.lab_name.text = stage.name;
    const general = showHeroAni(stage.main, this);
    // Without a general the flag keeps its blank look.
    if (general) this.flag.show(general);
    // The front row's ids come first, then those behind, and the cells are filled in that order.
    this.lst_heros.fill([...stage.front, ...stage.after], (cell, heroid) => {
      const defender = heroRow(heroid);
      // An id without a row in the hero table hides its cell instead of showing an empty head.
      cell.visible = defender !== undefined;
      cell.show(defender);
    });
    this.lst_reward.show(rewardsOf(stage));
  }

  protected showProgress({ won, needed }: WaveProgress) {
    this.lab_count.text = `${texts.TEXT_CITY_DETAIL_TIP}  ${won}/${needed}`;
  }

  /**
   * The base would open the stage detail, which is this very popup, so the button leads on to the
   * general's figures.
   */
  protected override openDetail() {
    popUp(UI_Name_EnemyDetail);
  }
}

screen(UI_Name_CityDetail, CityDetailLayer);
