/*
 * Lists the visiting heroes and lets the player spend fame on trying to win them. `init` ties the
 * banner, the cards and the log line to `visits`, `fame` and `latestRecord`, then asks the server
 * for the present state. Two countdowns ask again when they run out: one for the next point of
 * fame, one for the first hero to leave. `attempt` sends a try and handles only its rewards,
 * messages and the cooldown; the cards follow the watched states.
 */
import { SECOND } from '@/core/clock';
import { ITEM_TYPE } from '@/core/enums';
import { format } from '@/core/format';
import { TEXT_QQL_INFO2 } from '@/core/texts';
import { time2Str2 } from '@/core/timeFormat';
import { clock, Label, Picture, RichText } from '@/engine';
import { GAME_LOG_TYPE } from '@/logs/messages';
import { openLog } from '@/logs/openLog';
import { gameData } from '@/session';
import { state } from '@/session/state';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { Countdown } from '@/ui/kit/Countdown';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { MoreBelow } from '@/ui/kit/MoreBelow';
import { showRules } from '@/ui/kit/navigation';
import { WellList } from '@/ui/kit/WellList';
import { DISPLAY_PATH, showRewardLayer } from '@/ui/rewards';
import { Dialog, screen, UI_Name_Recruit } from '@/ui/screens';
import { CMD_ZL_BUY, CMD_ZL_INFO } from './messages';
import { OfferCard } from './OfferCard';
import { COOLDOWN_SECONDS } from './offers';
import { fame, latestRecord, visits } from './state';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    RecruitLayer: RecruitLayer;
  }
}

/**
 * A player without an office has a limit of 0.
 */
const fameLimit = () => gameData.game.officialData.get()?.limit ?? 0;

export class RecruitLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(
    new Board({ x: 16, y: 140, width: 608, height: 866, title: 'word/bt_zhaolan.png', plaque: 'medium', help: true }),
  );
  readonly btn_close = this.board.btn_close;
  readonly btn_info = this.board.btn_help;
  private readonly banner = this.add(new Picture('res/ui/zhaolan_bg.png', { x: 40, y: 186 }));
  readonly img_fame = this.banner.add(
    new Picture(DISPLAY_PATH[ITEM_TYPE.TYPE_名望] ?? '', { x: 48, y: 50, width: 70, anchor: 0.5 }),
  );
  readonly lab_info1 = this.banner.add(
    new Label(texts.TEXT_ZL_INFO1, { ...LOOK.menu, x: 92, y: 38, anchor: [0, 0.5] }),
  );
  readonly lab_num = this.banner.add(
    new Label('', { ...LOOK.menu, size: 30, color: COLOR.gold, x: 156, y: 37, anchor: [0, 0.5] }),
  );
  readonly lab_time = this.banner.add(
    new Countdown({
      ...LOOK.scene,
      size: 18,
      x: 92,
      y: 72,
      anchor: [0, 0.5],
      // Blank at 0, so the line does not linger while the new answer is on its way.
      words: (seconds) => (seconds > 0 ? format(texts.TEXT_ZL_INFO2, time2Str2(seconds)) : ''),
    }),
  );
  readonly list_array = this.add(
    new WellList((width) => new OfferCard({ width, height: 304 }), {
      x: 40,
      y: 289,
      width: 560,
      height: 630,
      columns: 2,
      empty: texts.TEXT_ZL_INFO3,
    }),
  );
  readonly img_arrow = this.add(new MoreBelow(this.list_array.list, { x: 320, y: 916 }));
  readonly html_log = this.add(
    new RichText('', { ...LOOK.body, x: 62, y: 928, width: 400, height: 50, valign: 'middle' }),
  );
  readonly btn_log = this.add(new TextButton(TEXT_QQL_INFO2, 'blue', { x: 526, y: 951, width: 112, height: 50 }));
  /** Counts for the hero who leaves first, whether or not his card is in sight. */
  private readonly departure = this.add(new Countdown({ visible: false }));
  /**
   * Seconds until the next try, 0 when one is allowed. It belongs to the screen, so a try for one
   * hero holds up the buttons on all cards.
   */
  private readonly countTime = state(0);

  override init() {
    btnAddClick(this.btn_info, () => showRules(this));
    btnAddClick(this.btn_log, () => openLog(GAME_LOG_TYPE.GAME_LOG_ZL));

    this.watchAll([fame, gameData.game.officialData], () => {
      this.lab_num.text = `${fame.get().points}/${fameLimit()}`;
      this.lab_time.until = fame.get().nextAt;
      // While a point is on its way, caption and number move up to leave room for the countdown at
      // 72; otherwise they sit at 51, about level with the icon.
      this.lab_info1.y = this.lab_num.y = fame.get().nextAt ? 38 : 51;
    });
    this.watch(visits, (all) => {
      // `Math.min` of nothing is Infinity, so an empty list has to clear the countdown instead.
      this.departure.until = all.length > 0 ? Math.min(...all.map(({ leavesAt }) => leavesAt)) : undefined;
    });
    this.watch(latestRecord, (html) => {
      this.html_log.html = html;
    });
    // The cards depend on all four: who is here, whether the fame suffices, the seconds left and
    // the player's office. During a cooldown this refills the list every second.
    this.watchAll([visits, fame, this.countTime, gameData.game.officialData], () =>
      this.list_array.fill(visits.get(), (card, visit) =>
        card.show(visit, this.countTime.get(), (multiple) => this.attempt(visit.code, multiple)),
      ),
    );
    const askAgain = this.keepAskingFor(CMD_ZL_INFO, {}, { failed: showError });
    // When the first hero's time is up, the list is asked for anew. The answer changes `visits`,
    // and the countdown moves on to the next hero.
    this.departure.askAgain = askAgain;
    // At the limit there is no further point to wait for: 50/50 asks nothing, 49/50 does.
    this.lab_time.askAgain = () => fame.get().points < fameLimit() && askAgain();
  }

  /**
   * `offer` is the code of the visit and not the id of its table row, so a try is tied to the
   * visit that was on the card.
   */
  private attempt(offer: string, multiple: number) {
    this.ask(
      CMD_ZL_BUY,
      { offer, multiple },
      {
        done: ({ rewards }) => {
          showRewardLayer(rewards);
          this.coolDown(COOLDOWN_SECONDS);
        },
        failed: showError,
        outdated: says(texts.TEXT_ZL_MSG3),
        noFame: says(texts.TEXT_ZL_MSG4),
        // A refusal by the hero is a try that counted, so it starts the same cooldown as a
        // success. The other outcomes only show a message and leave the buttons usable.
        declined: () => {
          showTipLayer(texts.TEXT_ZL_MSG5);
          this.coolDown(COOLDOWN_SECONDS);
        },
      },
    );
  }

  /**
   * Sets the value first and then books the next step: starting from 3 it shows 3, 2, 1 and 0, a
   * second apart. The 0 must be set too, as it is what gives the buttons back; after it nothing
   * more is booked.
   */
  private coolDown(seconds: number) {
    this.countTime.set(seconds);
    if (seconds > 0) clock.once(this, SECOND, () => this.coolDown(seconds - 1));
  }
}

screen(UI_Name_Recruit, RecruitLayer);
