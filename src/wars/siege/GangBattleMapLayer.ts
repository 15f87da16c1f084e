/*
 * Shows the cities of the siege as a map under drifting clouds, with the time left and a headline
 * for the most important city. The shared standing sets the clock, and a change of phase closes
 * the map; the city records redraw it and may move the view to the front. Cities open their
 * details only while war is being declared. News of bids makes the map ask for the cities again,
 * and closing it by hand then also refreshes the standing for the screen beneath.
 */
import { GANG_BATTLE_UI_TYPE, GANG_UI_TYPE } from '@/alliance/warGates';
import { Button, DESIGN_HEIGHT, DESIGN_WIDTH, FrameAnimation, Label, Picture } from '@/engine';
import { ask, IN_BACKGROUND } from '@/session/line';
import { backdrop, closeButton } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import { Countdown } from '@/ui/kit/Countdown';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import {
  Dialog,
  firstArt,
  layerIsInStage,
  screen,
  UI_Name_GangBattleCityDetail,
  UI_Name_GangBattleDes,
  UI_Name_GangBattleMap,
  UI_Name_GangBattleServerMap,
} from '@/ui/screens';
import type { CityRecord } from './messages';
import { MODES, type Mode } from './modes';
import { CITY_BANNER, closingForOutsiders, timeLeftText } from './parts';
import { headlineOf } from './rules';
import { TEXT_GANG_BATTLE_MAP_LABS } from './texts';
import { CLOUDS, MAP, mapArt, SHADE, WarMap } from './WarMap';

declare module '@/ui/screens' {
  interface Screens {
    GangBattleMapLayer: GangBattleMapLayer;
    GangBattleServerMapLayer: GangBattleMapLayer;
    GangBattleDesLayer: GangBattleDesLayer;
  }
}

const OUTCOME_BANNER = { width: 355, height: 40 };

/** Opens above the war's main screen, which keeps the phase and its end up to date. */
export class GangBattleMapLayer extends Dialog {
  override readonly imgbg = this.add(backdrop(1));
  readonly img_header = this.add(new Picture('tongyong/bar_top.png', { width: DESIGN_WIDTH, height: MAP.y }));
  readonly img_footer = this.add(
    new Picture('tongyong/bar_bottom.png', { y: MAP.y + MAP.height, width: DESIGN_WIDTH, height: 133 }),
  );
  /**
   * Map, banner and countdown need the mode or its `controlsY`, so they are created in the
   * constructor, in the order in which they lie on top of each other.
   */
  readonly panel_map: WarMap;
  readonly img_fight: Picture;
  readonly lab_1 = new Label('', { ...LOOK.light, size: 20, color: COLOR.gold, y: 20, anchor: [1, 0.5] });
  readonly lab_2 = new Label('', { ...LOOK.light, size: 20, y: 20, anchor: [0, 0.5] });
  readonly lab_time: Countdown;
  readonly btn_close: Button;
  readonly btn_des: Button;
  private readonly mode: Mode;
  /**
   * Set once a declaration has been announced; `closeDialog` then knows that the main screen's
   * standing may be out of date.
   */
  private hasSeenBids = false;
  /** The next answer follows a refusal and brings no news: he goes on looking where he looks. */
  private staysPut = false;

  constructor(private readonly uiType: GANG_UI_TYPE = GANG_UI_TYPE.TYPE_BATTLE) {
    super();
    this.mode = MODES[uiType];
    const y = this.mode.map.controlsY;
    this.panel_map = this.add(new WarMap(this.mode));
    const sky = this.add(new Picture(SHADE, { ...MAP, width: DESIGN_WIDTH, alpha: 0.5 }));
    // The clouds are placed relative to `sky`, which begins at MAP.y; subtracting that puts them
    // in the middle of the whole screen.
    sky.add(new FrameAnimation(CLOUDS, { x: DESIGN_WIDTH / 2, y: DESIGN_HEIGHT / 2 - MAP.y }));
    sky.clip();
    this.img_fight = this.add(
      new Picture('tongyong/heidi2.png', { ...OUTCOME_BANNER, x: 320, y: y + 48, anchor: 0.5 }),
    );
    this.img_fight.add(this.lab_1);
    this.img_fight.add(this.lab_2);
    this.add(new Picture('tongyong/hd_xiushi1.png', { x: 320, y, width: 440, height: 52, anchor: 0.5 }));
    const words = (seconds: number) => timeLeftText(this.phase, seconds);
    this.lab_time = this.add(new Countdown({ ...LOOK.plaque, size: 24, x: 320, y: y - 2, anchor: 0.5, words }));
    this.btn_close = this.add(closeButton({ x: 594, y }));
    this.btn_des = this.add(new Button('tongyong/tanhao.png', { x: 46, y }));
  }

  private get phase() {
    return this.mode.standing.get()?.nowstat;
  }

  override init() {
    const { commands, standing, cities } = this.mode;
    btnAddClick(this.btn_des, () => popUp(UI_Name_GangBattleDes));
    this.watch(standing, (now, before) => {
      // The same phase only moves the end of the countdown. Another phase closes the map, since
      // its clickable cities were set up for the old one.
      if (now?.nowstat === before?.nowstat) this.lab_time.until = now?.endsAt;
      else this.close();
    });
    // Must follow the watch above, which sets the clock. The handler is attached only while time
    // is left, so a map opened with a clock at 0 is not closed by it.
    if (this.lab_time.secondsLeft > 0) this.lab_time.onEnd = () => this.close();

    // The last node is taken as the capital, so the order of the nodes decides where the map
    // opens; with no nodes the view stays where it is.
    const capital = this.panel_map.nodes.at(-1);
    if (capital) this.panel_map.centreOn(capital);
    this.forget(cities);
    this.watch(cities, (record) => this.updateCities(record));
    this.listen(commands.anyInfo, closingForOutsiders(this));
    // Somebody's declaration is news: it lifts an earlier `staysPut`, so the answer to this new
    // request may move the view again.
    this.listen(commands.declared, () => {
      this.hasSeenBids = true;
      this.staysPut = false;
      askAgain();
    });
    // The request itself is sent from the city's detail dialog; the map only listens to how it
    // ended. `outdated` has its own empty handler so that it does not fall under `other` and hold
    // the view still.
    this.listen(commands.declare, {
      done: () => this.ask(commands.info, {}, {}, IN_BACKGROUND),
      // Somebody has bid meanwhile, which is news.
      outdated: () => {},
      other: () => {
        this.staysPut = true;
      },
    });
    // The handler for `declared` above uses this constant, which works because it runs only when a
    // message arrives, after init has reached this line.
    const askAgain = this.keepAskingFor(commands.cities, {});
    this.prefetch([CITY_BANNER]);
    this.expect(UI_Name_GangBattleDes);
  }

  /** Nothing more can be declared from a city that is open. */
  override onClosed() {
    layerIsInStage(UI_Name_GangBattleCityDetail)?.close();
  }

  override closeDialog() {
    // The screen beneath would go on showing a declaration that has been outbid meanwhile.
    if (this.hasSeenBids) ask(this.mode.commands.info, {}, {}, IN_BACKGROUND);
    this.close();
  }

  private updateCities(record: CityRecord | undefined) {
    const { phase, lab_1, lab_2 } = this;
    // Outside the declaration phase no click handler is passed, so the cities are only there to
    // look at.
    this.panel_map.show(
      record,
      phase === GANG_BATTLE_UI_TYPE.TYPE_宣战中
        ? (row, entry) => popUp(UI_Name_GangBattleCityDetail, row, entry, phase, this.uiType)
        : undefined,
    );
    if (!this.staysPut) this.panel_map.seekFront();
    // Only a real record uses up the mark; the empty state after `forget` must not, or the answer
    // meant by it would still move the view.
    if (record) this.staysPut = false;
    const headline = record && headlineOf(this.mode.rows(), record);
    this.img_fight.visible = headline !== undefined;
    if (!headline) return;
    lab_1.text = TEXT_GANG_BATTLE_MAP_LABS[headline.type];
    lab_2.text = headline.city.name;
    // The first label ends and the second begins around a gap of 8, and the pair is centred on the
    // banner. Widths of 100 and 80 on 355 give 183.5 and 191.5, leaving 83.5 free on both sides.
    lab_1.x = (OUTCOME_BANNER.width + lab_1.textWidth - lab_2.textWidth) / 2 - 4;
    lab_2.x = lab_1.x + 8;
  }
}

class GangBattleServerMapLayer extends GangBattleMapLayer {
  /**
   * Fixes the mode in the constructor, so this screen opens without arguments while everything
   * else is inherited.
   */
  constructor() {
    super(GANG_UI_TYPE.TYPE_SERVER);
  }
}

const RULES = 'res/lmz_sm.png';

export class GangBattleDesLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly img_rules = this.add(new Picture(RULES, { x: 30, y: 183 }));
  readonly btn_close = this.add(closeButton({ x: 592, y: 197 }));
}

screen(UI_Name_GangBattleMap, GangBattleMapLayer);
screen(UI_Name_GangBattleServerMap, GangBattleServerMapLayer);
// Each mode has its own map screen with its own art, so a mode added to MODES gets its art listed
// here, but its screen still has to be registered separately.
for (const mode of Object.values(MODES)) firstArt(mode.map.screen, () => mapArt(mode));
screen(UI_Name_GangBattleDes, GangBattleDesLayer);
firstArt(UI_Name_GangBattleDes, () => [RULES]);
