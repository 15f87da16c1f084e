/*
 * Runs the group stage: it offers opponents to challenge, a paid or free refresh of them, and the
 * way to the standings. The screen asks for its data but draws from the shared `groupStage` state,
 * which it watches, so replies take effect through that state and `draw`. The countdown hangs on
 * the separate `season` state. After a fight a renewal of the data is arranged, and further
 * challenges are held back while it is due.
 */
import { expectFight } from '@/battle/host/expectFight';
import { partyOf } from '@/battle/host/party';
import { format } from '@/core/format';
import { tianxiadiyijifentiaozhancishu, tianxiadiyishuaxinduishouhaufei } from '@/core/formulas/limits';
import { type FightOf, fought, silent } from '@/core/net';
import { time2Str2 } from '@/core/timeFormat';
import { Label, List, Picture } from '@/engine';
import { gameData } from '@/session';
import { renew } from '@/session/line';
import { askHolding } from '@/ui/askHolding';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import { OpponentCard } from '@/ui/kit/ChampionCard';
import { CheckBox } from '@/ui/kit/CheckBox';
import { Countdown } from '@/ui/kit/Countdown';
import { IconButton } from '@/ui/kit/IconButton';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { PriceButton } from '@/ui/kit/PriceButton';
import { Till } from '@/ui/kit/Till';
import { showRewardLayer } from '@/ui/rewards';
import { Dialog, firstArt, screen, UI_Name_TXDYFight, UI_Name_TXDYSaiKuang, UI_Name_TXDYXiaoZu } from '@/ui/screens';
import { ARENA_FLOOR, PAINTING } from './art';
import { CMD_TXDY_XZS_FIGHT, CMD_TXDY_XZS_FLUSH, CMD_TXDY_XZS_INFO, type Opponent } from './messages';
import { heroOf, serverOf, TXDYErrorCode } from './parts';
import { groupStage, season } from './state';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    TXDYXiaoZuLayer: TXDYXiaoZuLayer;
  }
}

/**
 * A card for one opponent, adding level and server to the general one.
 */
class GroupOpponent extends OpponentCard {
  readonly img_lvbg = this.add(new Picture('tongyong/medallion_dark.png', { x: 28, y: 28, width: 46, anchor: 0.5 }));
  readonly lab_lv = this.add(new Label('', { ...LOOK.amount, size: 17, x: 28, y: 27, anchor: 0.5 }));
  readonly lab_server = this.add(new Label('', { ...LOOK.amount, x: this.width - 12, y: 24, anchor: [1, 0.5] }));

  /**
   * An opponent already dealt with gets no handler and the second of the two captions; the others
   * get the challenge and the first.
   */
  offer(opponent: Opponent, challenge: () => void) {
    const { name, score, done, level, fight } = opponent;
    const contender = { name, hero: heroOf(opponent), power: fight, note: texts.TEXT_TXDY_XZS_INFO2 + score };
    this.show(contender, done ? undefined : challenge, texts.TEXT_TXDY_XZS_INFO8[done ? 1 : 0]);
    this.lab_lv.text = level;
    this.lab_server.text = serverOf(opponent);
  }
}

const BUTTONS_Y = 838;

/** A round of the group stage: three opponents at a time. */
export class TXDYXiaoZuLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(
    new Board({
      x: 14,
      y: 120,
      width: 612,
      height: 852,
      title: 'word/bt_xiaozusai.png',
      painting: PAINTING.groupStage,
    }),
  );
  readonly lab_overtime = this.add(
    new Countdown({
      ...LOOK.scene,
      size: 22,
      x: 320,
      y: 374,
      anchor: 0.5,
      words: (seconds) => format(texts.TEXT_TXDY_XZS_TIME, time2Str2(seconds)),
    }),
  );
  readonly list_array = this.add(
    new List(() => new GroupOpponent(), {
      x: 40,
      y: 408,
      width: 560,
      height: 368,
      direction: 'horizontal',
      gapX: 6,
      padding: 4,
      centred: true,
    }),
  );
  readonly btn_rank = this.add(
    new IconButton({ icon: 'tongyong/m_paihangbangtu.png', enamel: 'blue' }, { x: 104, y: BUTTONS_Y - 12, size: 70 }),
  );
  readonly lab_rank = this.btn_rank.add(
    new Label(texts.TEXT_TXDY_XZS_INFO7, { ...LOOK.amount, x: 35, y: 72, anchor: 0.5, depth: 2 }),
  );
  readonly btn_refresh = this.add(
    new PriceButton(texts.TEXT_TXDY_XZS_INFO5, 'gold', { x: 312, y: BUTTONS_Y, width: 240 }),
  );
  readonly img_free = this.btn_refresh.add(
    new Label(texts.TEXT_TXDY_XZS_INFO6, { ...LOOK.amount, color: '#92f9a7', x: 210, anchor: 0.5, visible: false }),
  );
  /**
   * Read when the reply to a challenge arrives, not when the challenge is sent, so a change in
   * between still counts.
   */
  readonly check_skip = this.add(new CheckBox(texts.TEXT_TXDY_XZS_INFO4, { x: 462, y: BUTTONS_Y }));
  readonly img_own = this.add(new Picture('tongyong/plate.png', { x: 44, y: 888, width: 552, height: 54 }));
  private readonly words = { ...LOOK.light, height: 54 };
  readonly lab_selfRank = this.img_own.add(new Label('', { ...this.words, x: 20, width: 170 }));
  readonly lab_jifen = this.img_own.add(
    new Label('', { ...this.words, color: COLOR.gold, x: 194, width: 150, align: 'center' }),
  );
  readonly lab_times = this.img_own.add(new Label('', { ...this.words, x: 348, width: 184, align: 'right' }));
  /**
   * Refreshes go through this so that a second tap, while the first request is unanswered, does
   * not buy another.
   */
  private readonly till = new Till(this);
  /**
   * Answers false until the first fight, then is replaced by what `renew` returns; `challenge`
   * does nothing while it is true.
   */
  private isInfoDue = () => false;

  /**
   * The old group state is dropped before `draw` is tied to it, and `draw` returns early as long
   * as there is none. The asking starts last, when the watches are in place.
   */
  override init() {
    this.forget(groupStage);
    btnAddClick(this.btn_refresh, () => this.refresh());
    btnAddClick(this.btn_rank, () => this.showStandings());
    // Only in the state `set` does the season's time mean the end of this round. In any other
    // state the countdown gets 0 and reads 00:00:00.
    this.watch(season, (info) => {
      // Once the round is over, the season counts down to the next.
      this.lab_overtime.until = info?.state === 'set' ? info.time : 0;
    });
    // `draw` does not read the diamonds itself, but running it again shows the price anew after
    // the player's balance has changed.
    this.watchAll([groupStage, gameData.game.diamondNum], () => this.draw());
    expectFight(this, [], ARENA_FLOOR);
    this.keepAsking(() => this.askInfo());
  }

  protected override get details() {
    return [this.btn_refresh];
  }

  /**
   * The reply is not used here: what it changes reaches the screen through the watch on
   * `groupStage`.
   */
  private askInfo() {
    this.ask(CMD_TXDY_XZS_INFO, {}, { done: silent, other: TXDYErrorCode });
  }

  private draw() {
    const info = groupStage.get();
    if (!info) return;
    const allowed = tianxiadiyijifentiaozhancishu();
    // The price follows from the number of refreshes already made; 0 means free, and then both the
    // small label and the button say so.
    const price = tianxiadiyishuaxinduishouhaufei(info.refreshtimes);
    this.img_free.visible = price === 0;
    if (price === 0) this.btn_refresh.showFree();
    else this.btn_refresh.showPrice(price);
    // Rank 0 stands for not being ranked and is replaced by words.
    this.lab_selfRank.text = texts.TEXT_TXDY_XZS_INFO1 + (info.rank > 0 ? info.rank : texts.TEXT_TXDY_XZSK_INFO7);
    this.lab_jifen.text = texts.TEXT_TXDY_XZS_INFO2 + info.score;
    // `times` counts the challenges used, while the label shows those left: with 10 allowed and 3
    // used it reads 7/10.
    this.lab_times.text = `${texts.TEXT_TXDY_XZS_INFO3}${allowed - info.times}/${allowed}`;
    this.list_array.fill(info.vs, (card, opponent) => card.offer(opponent, () => this.challenge(opponent)));
  }

  private refresh() {
    // If the refresh is answered before any group state has arrived, there is nothing to redraw,
    // so the whole state is asked for. Otherwise the watch takes care of the drawing.
    this.till.ask(CMD_TXDY_XZS_FLUSH, {}, { done: () => groupStage.get() ?? this.askInfo(), other: TXDYErrorCode });
  }

  /**
   * The standings need the season for their heading, so a tap before it is known does nothing. No
   * group is passed, which leaves the choice to the server.
   */
  private showStandings() {
    const info = season.get();
    if (info) popUp(UI_Name_TXDYSaiKuang, info);
  }

  /**
   * Ignored while new data is due after a fight, because the cards may still show the opponents as
   * they were before it.
   */
  private challenge(opponent: Opponent) {
    if (this.isInfoDue()) return;
    // Runs for a fight that took place, not for a refusal, so a refused challenge opens nothing
    // and triggers no renewal.
    const show = ({ outcome, script, rewards }: FightOf<typeof CMD_TXDY_XZS_FIGHT>) => {
      const bout = { won: outcome === 'won', script, rewards, right: partyOf(opponent, opponent.level) };
      // With the box ticked the fight is not played and its rewards appear at once; otherwise they
      // travel with the bout to the fight screen.
      if (this.check_skip.selected) showRewardLayer(rewards);
      else popUp(UI_Name_TXDYFight, bout);
      this.isInfoDue = renew(() => this.askInfo());
    };
    askHolding(this, CMD_TXDY_XZS_FIGHT, { opponent: opponent.code }, { ...fought(show), other: TXDYErrorCode });
  }
}

screen(UI_Name_TXDYXiaoZu, TXDYXiaoZuLayer);
// The same constant as the board's painting, so that the art named here is the art the board uses.
firstArt(UI_Name_TXDYXiaoZu, () => [PAINTING.groupStage]);
