/*
 * Shows the march towards a city as a road of strongholds, with the general who bars the way and a
 * switch for automatic battle. `showStage` turns the number of stages won in the city into the
 * look of points, dots and glow, and `showProgress` fills the wave bar. `StageSheet` decides when
 * those two run and handles the fight and detail buttons. The switch is tied to the session in
 * both directions: a click goes through `changeAuto`, and a change in the session sets the box.
 */
import { heroRow } from '@/core/heroes/tables';
import type { StageRow } from '@/core/stages';
import { Box, Label, Picture, Timeline } from '@/engine';
import { gameData } from '@/session';
import { COUNTYR_SKIN } from '@/ui/displayConstants';
import { Bar } from '@/ui/kit/Bar';
import { Board } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { CheckBox } from '@/ui/kit/CheckBox';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { firstArt, screen, UI_Name_CityMap } from '@/ui/screens';
import { stagesWonInCity } from '../stages';
import { switchAutoBattle, type WaveProgress } from '../state';
import * as texts from '../texts';
import { MountedPainting, showGeneralName, TargetStrip } from './parts';
import { StageSheet } from './StageSheet';
import { roadPoint, STRONGHOLDS } from './strongholds';

declare module '@/ui/screens' {
  interface Screens {
    CityMapLayer: CityMapLayer;
  }
}

/** As shares of the way. Its ends lie beneath the strongholds. */
const DOTS = [0.26, 0.38, 0.5, 0.62, 0.74];

/** The dots that mark a stretch of road as marched. */
function marchedLeg(leg: number) {
  const dots = new Box({ name: `img_line${leg + 1}` });
  for (const share of DOTS) {
    // Halfway along the first leg, from (62, 262) to (142, 160), this gives x = 62 + 40 = 102 and
    // y = 262 + 6 - 51 = 217.
    const place = roadPoint(leg, share);
    dots.add(new Picture('tongyong/hongdian.png', { ...place, width: 13, anchor: 0.5 }));
  }
  return dots;
}

/** The panel of a stage before a city: how far the march has come, and who bars the way. */
export class CityMapLayer extends StageSheet {
  private readonly board = this.add(
    new Board({ x: 22, y: 206, width: 596, height: 716, title: 'word/judianzhan.png' }),
  );
  readonly btn_close = this.board.btn_close;
  private readonly target = this.add(new TargetStrip(texts.TEXT_CITY_1_LAB_1, { x: 55, y: 258 }));
  readonly lab_name = this.target.lab_name;
  private readonly country = this.add(new MountedPainting('res/ui/gongdajudian.png', { x: 60, y: 319 })).canvas;
  /**
   * The order of adding is the order of layers: the glow lowest, then the dots, then the
   * strongholds, which cover the ends of the road.
   */
  private readonly glow = this.country.add(new Picture('res/ui/rays.png', { width: 190, anchor: 0.5 }));
  /**
   * Five places make four legs, and leg 0 runs from place 0 to place 1.
   */
  readonly links = STRONGHOLDS.slice(1).map((_, leg) => this.country.add(marchedLeg(leg)));
  /**
   * The anchor sits near the picture's lower edge because the coordinates mark the feet of the
   * buildings.
   */
  readonly points = STRONGHOLDS.map(({ x, y, skin }, index) =>
    this.country.add(new Picture(skin, { name: `img_btn${index}`, x, y, anchor: [0.5, 0.92] })),
  );

  private readonly general = this.add(new Picture('tongyong/xiaodi2.png', { x: 55, y: 634, width: 530, height: 160 }));
  private readonly mirror = this.general.add(
    new Picture('tongyong/mirror_red.png', { x: 88, y: 80, width: 126, anchor: 0.5 }),
  );
  readonly img_hero = this.mirror.add(new Picture('', { x: 63, y: 63, width: 98, anchor: 0.5 }));
  readonly img_country = this.mirror.add(new Picture('', { x: 108, y: 104, width: 42, anchor: 0.5 }));
  readonly lab_2 = this.general.add(
    new Label(texts.TEXT_CITY_1_LAB_2, { ...LOOK.light, color: COLOR.muted, x: 176, y: 40, anchor: [0, 0.5] }),
  );
  readonly lab_heroName = this.general.add(new Label('', { ...LOOK.menu, size: 32, x: 276, y: 39, anchor: [0, 0.5] }));
  override readonly lab_tip = this.general.add(new Label('', { ...LOOK.light, x: 176, y: 86, anchor: [0, 0.5] }));
  readonly pro_count = this.general.add(new Bar('gold', { x: 174, y: 108, width: 326, height: 28 }));
  readonly lab_count = this.pro_count.lab_text;

  readonly btn_detail = this.add(
    new TextButton(texts.TEXT_CITY_1_BTN_1, 'blue', { x: 132, y: 850, width: 146, height: 54 }),
  );
  readonly btn_fight = this.add(
    new TextButton(texts.TEXT_CITY_1_BTN_2, 'gold', { x: 320, y: 850, width: 196, height: 72 }),
  );
  readonly check_auto = this.add(new CheckBox(texts.TEXT_CITY_1_LAB_3, { look: LOOK.row, x: 462, y: 850 }));

  override init() {
    super.init();
    // The session keeps the switch as a number, and 1 means on.
    this.watch(gameData.map.isAutoBattle, (isOn) => {
      this.check_auto.selected = isOn === 1;
    });
    this.check_auto.onChange = (on) => this.changeAuto(on);
    // One full turn takes 240 frames. It ends at 360 degrees, which looks like 0, so the loop
    // shows no jump.
    new Timeline(this, 24).track(this.glow, { angle: { 0: 0, 240: 360 } }).play({ loop: true });
  }

  /**
   * The base hides these once the realm is won; the automatic battle switch goes with the button.
   */
  protected override get callsToFight() {
    return [this.btn_fight, this.check_auto, this.lab_tip];
  }

  changeAuto(on: boolean) {
    // The box takes what `switchAutoBattle` returns and not what was clicked, so it shows the
    // state that came of the click.
    this.check_auto.selected = switchAutoBattle(on);
  }

  protected showStage({ id, name, main }: StageRow) {
    this.lab_name.text = name;
    // With 2 stages won, points 0 to 2 are in colour, 3 and 4 are grey, the glow stands at point
    // 2, and legs 0 and 1 are dotted.
    const reached = stagesWonInCity(id);
    for (const [index, point] of this.points.entries()) {
      point.grey = index > reached;
      // The point's position is its foot, so the glow is raised by 36 to sit behind the building.
      if (index === reached) this.glow.position.set(point.x, point.y - 36);
    }
    for (const [leg, link] of this.links.entries()) link.visible = leg < reached;
    const hero = heroRow(main);
    // Without a hero row the portrait, badge and name stay blank, but the road above is already
    // drawn.
    if (!hero) return;
    this.img_hero.skin = hero.icon;
    this.img_country.skin = COUNTYR_SKIN[hero.power] ?? '';
    showGeneralName(this.lab_heroName, hero);
  }

  protected showProgress({ won, needed, share }: WaveProgress) {
    this.pro_count.show(share, 1, `${won}/${needed}`);
  }
}

screen(UI_Name_CityMap, CityMapLayer);
firstArt(UI_Name_CityMap, () => ['res/ui/gongdajudian.png', 'res/ui/rays.png']);
