/*
 * Builds the siege panel: a burning city with its holder's name, a bar of the waves won, and the
 * stage's `dps` figure. The flames are registered as an animation when the module loads, and each
 * fire is a pair of them laid over each other. `StageSheet` calls `showStage` and `showProgress`
 * and handles the buttons. There is no `lab_tip` here, so the fight button's grey is the sign that
 * waves are still missing. The detail button keeps the base's target, the stage detail.
 */
import type { StageRow } from '@/core/stages';
import { FrameAnimation, Label, Picture, type Placement, registerAnimation } from '@/engine';
import { gameData } from '@/session';
import { Bar } from '@/ui/kit/Bar';
import { Board } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { firstArt, screen, UI_Name_CityMapBig } from '@/ui/screens';
import type { WaveProgress } from '../state';
import * as texts from '../texts';
import { MountedPainting, TargetStrip } from './parts';
import { StageSheet } from './StageSheet';

declare module '@/ui/screens' {
  interface Screens {
    CityMapBigLayer: CityMapBigLayer;
  }
}

const SIEGE_FIRE = 'siegeFire';
/**
 * The first frame's file has no number, so the names run from plain to 2, 3 and 4.
 */
const FLAMES = ['', '2', '3', '4'].map((frame) => `eft_ui/gongchenghuo${frame}.png`);
// Runs at load, before a panel can build a fire that asks for the animation by this name.
registerAnimation(SIEGE_FIRE, FLAMES, 2000 / 24);

const FIRES = [
  { x: 66, y: 178, scale: 0.5 },
  { x: 452, y: 172, scale: 0.62 },
  { x: 150, y: 248, scale: 0.7 },
  { x: 376, y: 254, scale: 0.55 },
];

/** Light alone would be lost on pale stone, so the flame has a body beneath its glow. */
function fire(place: Placement, speed: number) {
  const body = new FrameAnimation(SIEGE_FIRE, place);
  // The glow is a child of the body, so it shares its place and scale: in a fire scaled by 0.5 it
  // appears at 0.5 * 1.2 = 0.6.
  const glow = body.add(new FrameAnimation(SIEGE_FIRE, { scale: 1.2, y: -8, alpha: 0.25, additive: true }));
  // Both layers need the same speed, or the glow would drift away from the flame it belongs to.
  body.speed = glow.speed = speed;
  return body;
}

const caption = (text: string, y: number) =>
  new Label(text, { ...LOOK.menu, color: COLOR.gold, x: 40, y, anchor: [0, 0.5] });

/** The panel of a city's last stage, the siege. */
export class CityMapBigLayer extends StageSheet {
  private readonly board = this.add(
    new Board({ x: 22, y: 206, width: 596, height: 716, title: 'word/gongchengzhan1.png' }),
  );
  readonly btn_close = this.board.btn_close;
  private readonly target = this.add(new TargetStrip(texts.TEXT_CITY_2_LAB_3, { x: 55, y: 258 }));
  readonly lab_name = this.target.lab_name;
  /**
   * Keeps the canvas and not the mount, so that fires and the holder's strip are clipped to the
   * painting's window.
   */
  private readonly city = this.add(new MountedPainting('res/ui/gongchengbg.png', { x: 60, y: 319 })).canvas;
  /**
   * Speeds of 0.85, 0.95, 1.05 and 1.15 keep the four fires from flickering in step.
   */
  readonly ani1 = FIRES.map((place, index) => this.city.add(fire(place, 0.85 + index / 10)));
  private readonly honour = this.city.add(new Picture('tongyong/heidi1.png', { x: 20, y: 6, width: 480, height: 36 }));
  readonly lab_11 = this.honour.add(
    new Label(texts.TEXT_CITY_LIST_LAB_5, { ...LOOK.light, x: 236, y: 18, anchor: [1, 0.5] }),
  );
  readonly lab_holder = this.honour.add(
    new Label('', { ...LOOK.light, color: COLOR.yellow, x: 246, width: 170, height: 36 }),
  );

  private readonly facts = this.add(new Picture('tongyong/xiaodi2.png', { x: 55, y: 634, width: 530, height: 160 }));
  readonly lab_2 = this.facts.add(caption(texts.TEXT_CITY_2_LAB_2, 46));
  readonly pro_count = this.facts.add(new Bar('gold', { x: 164, y: 32, width: 326, height: 28 }));
  /**
   * The count is the bar's own label, and `showProgress` sets it together with the fill.
   */
  readonly lab_count = this.pro_count.lab_text;
  readonly rule = this.facts.add(
    new Picture('tongyong/divider.png', { x: 265, y: 80, width: 480, height: 4, anchor: 0.5 }),
  );
  readonly lab_1 = this.facts.add(caption(texts.TEXT_CITY_2_LAB_1, 114));
  readonly lab_lv = this.facts.add(
    new Label('', { ...LOOK.menu, size: 36, color: COLOR.yellow, x: 164, y: 88, width: 186, height: 50 }),
  );

  readonly btn_detail = this.add(
    new TextButton(texts.TEXT_CITY_2_BTN_1, 'blue', { x: 490, y: 749, width: 146, height: 52 }),
  );
  readonly btn_fight = this.add(
    new TextButton(texts.TEXT_CITY_2_BTN_2, 'gold', { x: 320, y: 850, width: 196, height: 72 }),
  );

  protected showStage({ name, dps }: StageRow) {
    this.lab_name.text = name;
    this.lab_lv.text = dps;
    // An empty holder name falls back to the fixed text as well, which `??` would let through.
    this.lab_holder.text = gameData.map.holderName.get() || texts.TEXT_CITY_LIST_LAB_6;
  }

  /**
   * The share fills a bar whose full measure is 1, while the text gives the plain counts, such as
   * 3/10.
   */
  protected showProgress({ won, needed, share }: WaveProgress) {
    this.pro_count.show(share, 1, `${won}/${needed}`);
  }
}

screen(UI_Name_CityMapBig, CityMapBigLayer);
// The same picture that the class mounts as its city; the two paths have to change together.
firstArt(UI_Name_CityMapBig, () => ['res/ui/gongchengbg.png']);
