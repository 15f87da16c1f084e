/*
 * Runs the main screens of the two contests, which share one flow. Opening a hub starts a listener
 * for its main record and then the repeated question for it; each record that arrives goes through
 * `show`, which draws the champion and the bracket and leaves the rest to the subclass's
 * `showPhase`. The seasonal hub also stores the record in `season`, from which its buttons read
 * later. The all-server hub keeps nothing of its own and works from each record as it comes.
 */
import { getTimeNow } from '@/core/clock';
import { format } from '@/core/format';
import { silent } from '@/core/net';
import { time2Str2 } from '@/core/timeFormat';
import { showError, showTipLayer } from '@/ui/feedback';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { IconButton } from '@/ui/kit/IconButton';
import { COLOR } from '@/ui/kit/looks';
import { popUp, showRules } from '@/ui/kit/navigation';
import { closing } from '@/ui/kit/refusals';
import {
  firstArt,
  screen,
  UI_Name_Des,
  UI_Name_GangBattleFenqu,
  UI_Name_QFZBBaZhu,
  UI_Name_QFZBJiangLi,
  UI_Name_QFZBMain,
  UI_Name_QFZBXiaZhu,
  UI_Name_TXDYBaZhu,
  UI_Name_TXDYJiangLi,
  UI_Name_TXDYMain,
  UI_Name_TXDYSaiKuang,
  UI_Name_TXDYXiaoZu,
  UI_Name_TXDYXiaZhu,
} from '@/ui/screens';
import { CMD_GANG_BATTLE_SERVER_FENZU } from '@/wars/siege/messages';
import { ATLAS, PAINTING, TIER_BADGES } from './art';
import { Bracket } from './Bracket';
import { FOOT_Y, HubView } from './HubView';
import { CMD_QFZB_MAIN_INFO, CMD_TXDY_MAIN_INFO, type MainInfo, type SeasonInfo } from './messages';
import { seasonHeading, TXDYErrorCode } from './parts';
import { ALL_SERVER, CHAMPIONSHIP, stagesFought, TITLE_WINS, winnerOf } from './rules';
import { season } from './state';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    TXDYMainLayer: TXDYMainLayer;
    QFZBMainLayer: QFZBMainLayer;
  }
}

/**
 * What differs in the frame that `Hub` builds for both contests. The popup names are unions of the
 * two contests' names, so a hub cannot be given some other screen by mistake.
 */
interface HubSettings {
  title: string;
  painting: string;
  bets: typeof UI_Name_TXDYXiaZhu | typeof UI_Name_QFZBXiaZhu;
  roll: typeof UI_Name_TXDYBaZhu | typeof UI_Name_QFZBBaZhu;
  prizes: typeof UI_Name_TXDYJiangLi | typeof UI_Name_QFZBJiangLi;
}

/** It asks nothing when the countdown has run out, but a server may tell of the next phase by itself. */
abstract class Hub<Info extends MainInfo> extends HubView {
  /**
   * The bracket reports no more than the group that was tapped; what opens for it is decided by
   * `lookAt` in the subclass.
   */
  readonly bracket = this.add(new Bracket((group) => this.lookAt(group)));

  constructor({ title, painting, bets, roll, prizes }: HubSettings) {
    super();
    this.coverBottomMenu();
    this.img_title.skin = title;
    this.img_scene.skin = painting;
    btnAddClick(this.btn_info, () => showRules(this));
    btnAddClick(this.btn_xiazhu, () => popUp(bets));
    btnAddClick(this.btn_ljbz, () => popUp(roll));
    btnAddClick(this.btn_reward, () => popUp(prizes));
    this.prefetch(TIER_BADGES);
  }

  protected override get details() {
    return [this.phaseLine.lab_time, this.img_win.lab_winnone, ...this.bracket.lookButtons];
  }

  protected abstract lookAt(group: number): void;
  protected abstract showPhase(info: Info): void;

  /**
   * Success is silent here because `news` receives the same record and draws it. Drawing it in
   * both places would do the work twice for every answer.
   */
  protected readonly refusals = {
    done: silent,
    serverAbsent: closing(this, () => TXDYErrorCode({ outcome: 'serverAbsent' })),
    other: TXDYErrorCode,
  };
  /** Of every record, asked for or not. */
  protected readonly news = { done: ({ info }: { info: Info }) => this.show(info) };

  /**
   * A record in `prepare` closes the hub before anything is drawn or stored, so `showPhase` does
   * not have to handle that state.
   */
  private show(info: Info) {
    if (info.state === 'prepare') {
      // The difference is in milliseconds: 90500 left becomes 90 whole seconds for `time2Str2`.
      showTipLayer(format(texts.TEXT_TXDY_INF17, time2Str2(Math.floor((info.time - getTimeNow()) / 1000))));
      return this.close();
    }
    // Three wins alone are not enough. The entry must also carry a player with fields, otherwise
    // no champion is passed on and `img_win` gets undefined.
    const champion = info.groupsInfo.findLast((entry) => entry.state === TITLE_WINS && winnerOf(entry));
    this.img_win.show(champion && winnerOf(champion));
    this.bracket.show(info);
    this.showPhase(info);
  }

  /** Without a text there is no board. */
  protected showStanding(text: string | undefined, isIn: boolean) {
    this.img_status.visible = text !== undefined;
    this.lab_rank.text = text ?? '';
    this.lab_rank.color = isIn ? COLOR.gold : COLOR.muted;
  }
}

const showRegions = (text: string) => void popUp(UI_Name_Des, UI_Name_GangBattleFenqu, text);

/** The seasonal championship. */
export class TXDYMainLayer extends Hub<SeasonInfo> {
  readonly btn_szfq = this.add(
    new IconButton({ icon: 'tongyong/m_fenqutu.png', enamel: 'blue', word: 'word/fenqutu.png' }, { x: 578, y: 304 }),
  );
  readonly btn_xzsk = this.add(new TextButton(texts.TEXT_TXDY_INFO2, 'red', { x: 94, y: FOOT_Y }));
  readonly btn_enter = this.add(
    new TextButton('', 'gold', { x: 320, y: FOOT_Y, width: 230, height: 76, visible: false }),
  );

  constructor() {
    super({
      title: 'zhengba/tianxiadiyi.png',
      painting: PAINTING.championship,
      bets: UI_Name_TXDYXiaZhu,
      roll: UI_Name_TXDYBaZhu,
      prizes: UI_Name_TXDYJiangLi,
    });
  }

  override init() {
    // Called without a group, unlike the bracket's taps, so the popup gets undefined in its place.
    btnAddClick(this.btn_xzsk, () => this.lookAt());
    btnAddClick(this.btn_szfq, () => this.withSeason(({ areaInfo }) => showRegions(areaInfo)));
    this.forget(season);
    this.listen(CMD_GANG_BATTLE_SERVER_FENZU, { done: ({ zones }) => showRegions(zones), failed: showError });
    // The listener comes before the question, since the first answer is drawn by `news` and by
    // nothing else.
    this.listen(CMD_TXDY_MAIN_INFO, this.news);
    this.keepAskingFor(CMD_TXDY_MAIN_INFO, {}, this.refusals);
  }

  /** After a refusal there is nothing to pass on, and a tap asks anew. */
  private withSeason(use: (info: SeasonInfo) => void) {
    // With no record at hand `use` is dropped, not kept for later: the answer redraws the hub and
    // fills `season`, and the popup takes another tap.
    const info = season.get();
    if (info) use(info);
    else this.ask(CMD_TXDY_MAIN_INFO, {}, this.refusals);
  }

  protected lookAt(group?: number) {
    this.withSeason((info) => popUp(UI_Name_TXDYSaiKuang, info, group));
  }

  protected showPhase(info: SeasonInfo) {
    const { state, playerstate, time } = info;
    const isIn = playerstate !== 0;
    // This is -1 in `group` and `set`, which are not stages of the knockout, then 0 in `quarter`,
    // 1 in `semi`, 2 in `finals` and 3 in `offseason`.
    const fought = stagesFought(CHAMPIONSHIP, state);
    const [absent, beaten] = texts.TEXT_TXDY_INFO6;
    // In `quarter` the index is 0 and gives the text for the last eight. Both -1 and 3 fall
    // outside the list and give undefined, so nobody is told of an advance before the knockout or
    // after the final.
    const advanced = texts.TEXT_TXDY_INFO5[fought];
    // Replaced with every record, so the taps that go through `withSeason` work with the same data
    // as the hub shows.
    season.set(info);
    this.phaseLine.show(seasonHeading(info), time);
    this.btn_xiazhu.visible = fought >= 0;
    this.btn_enter.visible = isIn && (state === 'group' || state === 'set');
    // Only `set` has an action. In `group` a participant sees the button too, but it is offered
    // without one.
    const enter = state === 'set' ? () => popUp(UI_Name_TXDYXiaoZu) : undefined;
    this.btn_enter.offer(texts.TEXT_TXDY_INFO3, 'gold', enter);
    // In the knockout everybody gets a line: with a `playerstate` of 0 in `semi` it is the one for
    // the beaten, muted. Before it, only somebody absent during `set` gets one.
    if (advanced) this.showStanding(isIn ? advanced : beaten, isIn);
    else this.showStanding(state === 'set' && !isIn ? absent : undefined, isIn);
    // The same condition under which the button is both visible and has an action.
    if (enter && isIn) this.expect(UI_Name_TXDYXiaoZu);
  }
}

/** By the stages that have been fought. */
const ALL_SERVER_HEADINGS = [
  texts.TEXT_QFZB_INFO1,
  texts.TEXT_QFZB_INFO2,
  texts.TEXT_QFZB_INFO3,
  texts.TEXT_QFZB_INFO4,
  texts.TEXT_QFZB_INFO5,
  texts.TEXT_QFZB_INFO6,
  texts.TEXT_TXDY_INF16,
];

/** The weekly all-server contest. */
export class QFZBMainLayer extends Hub<MainInfo> {
  constructor() {
    super({
      title: 'zhengba/zuiqiangzhengba.png',
      painting: PAINTING.allServer,
      bets: UI_Name_QFZBXiaZhu,
      roll: UI_Name_QFZBBaZhu,
      prizes: UI_Name_QFZBJiangLi,
    });
    // The foot has only two things to hold.
    this.img_status.x = 228;
    this.btn_ljbz.x = 458;
  }

  override init() {
    // What an earlier hub was told has gone with it.
    this.forget();
    this.listen(CMD_QFZB_MAIN_INFO, this.news);
    this.keepAskingFor(CMD_QFZB_MAIN_INFO, {}, this.refusals);
  }

  protected lookAt(group: number) {
    popUp(UI_Name_QFZBXiaZhu, group);
  }

  protected showPhase({ state, playerstate, time }: MainInfo) {
    // Picks the heading as well: `final64` gives 0 and the first one, `offseason` gives 6 and the
    // last. An unknown phase gives -1, an empty heading and no betting button.
    const fought = stagesFought(ALL_SERVER, state);
    this.phaseLine.show(ALL_SERVER_HEADINGS[fought] ?? '', time);
    this.btn_xiazhu.visible = fought >= 0;
    // A `playerstate` of 3 reads as the last four, in gold; 0 reads as out, muted. A number beyond
    // the list gives undefined, which hides the board.
    this.showStanding(state === 'offseason' ? undefined : texts.TEXT_QFZB_INFO7[playerstate], playerstate !== 0);
    if (state === 'offseason') this.btn_ljbz.x = this.width / 2;
  }
}

screen(UI_Name_TXDYMain, TXDYMainLayer);
screen(UI_Name_QFZBMain, QFZBMainLayer);
// These are the paintings that the constructors hand to `Hub`, so a change has to be made in both
// places.
firstArt(UI_Name_TXDYMain, () => [ATLAS, PAINTING.championship]);
firstArt(UI_Name_QFZBMain, () => [ATLAS, PAINTING.allServer]);
