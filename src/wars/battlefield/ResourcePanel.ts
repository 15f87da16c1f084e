/*
 * Shows the player's own standing in the looting and the opponents he can loot. `sendCmd` asks for
 * the standing, and a watch on `looting` redraws the header and the grid. A tap on an opponent
 * opens his details together with a `challenge` function, through which the fight comes back to
 * this panel. After a fight the standing is asked for again, and until it is renewed further
 * challenges are held back.
 */
import { expectFight } from '@/battle/host/expectFight';
import { partyOf } from '@/battle/host/party';
import { FIGHT_TYPE } from '@/battle/kinds';
import { getTimeNow, SECOND } from '@/core/clock';
import { format } from '@/core/format';
import { type FightOf, fought } from '@/core/net';
import { AVATAR } from '@/core/records';
import { TEXT_LSZC_RES_LAB_2 } from '@/core/texts';
import { time2Str2 } from '@/core/timeFormat';
import { Label, List, Picture } from '@/engine';
import { CMD_TYPE } from '@/logs/messages';
import { renew } from '@/session/line';
import { askHolding } from '@/ui/askHolding';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { dialogAround } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { Countdown } from '@/ui/kit/Countdown';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { addRedDot } from '@/ui/kit/redDot';
import { describeReward } from '@/ui/rewards';
import { UI_Name_GangLog, UI_Name_LSZC_PlayerDetail, UI_Name_LSZC_Protect, UI_Name_YwSwFightLayer } from '@/ui/screens';
import { FIELD, GROUND, TITLE } from './art';
import { FieldPanel } from './FieldPanel';
import { CMD_LSZC_FIGHT_FIGHT, CMD_LSZC_FIGHT_INFO, type Opponent } from './messages';
import { PROTECT_MODE } from './modes';
import { CELL, OpponentCell } from './OpponentCell';
import { cardOf } from './records';
import { type Looting, looting } from './state';
import { pagesOf } from './tables';
import * as texts from './texts';

const HEADER = 88;
/**
 * Anchored at the left edge and half the height, so captions and values given the same y share a
 * line.
 */
const caption = (x: number, y: number) => ({ ...LOOK.light, size: 19, x, y, anchor: [0, 0.5] }) as const;
const value = (x: number, y: number) => ({ ...caption(x, y), color: COLOR.gold });
/**
 * The x values passed in are 100, 286 and 472: 186 apart, as wide as a cell, which puts each
 * button under the middle of a column.
 */
const button = (x: number) => ({ x, y: 756, width: 168, height: 60 });

export class ResourcePanel extends FieldPanel {
  /** Called when there is no group to show. */
  onNoGroup?: () => void;
  readonly img_head = this.add(new Picture('tongyong/plate.png', { x: 6, y: 6, width: FIELD.width - 12, height: 78 }));
  readonly img_icon = this.add(new Picture('', { x: 48, y: 45, width: 60, anchor: 0.5 }));
  readonly lab_1 = this.add(new Label(texts.TEXT_LSZC_RES_LAB_1, caption(88, 29)));
  readonly lab_res = this.add(new Label('', { ...value(216, 29), size: 24, width: 104 }));
  readonly lab_2 = this.add(new Label(TEXT_LSZC_RES_LAB_2, caption(332, 29)));
  readonly lab_lv = this.add(new Label('', { ...value(422, 29), size: 24 }));
  readonly lab_3 = this.add(new Label(texts.TEXT_LSZC_RES_LAB_3, caption(332, 61)));
  readonly lab_time = this.add(new Countdown(value(460, 61)));
  readonly lab_refresh = this.add(
    new Countdown({ ...caption(88, 61), words: (seconds) => texts.TEXT_LSZC_RES_LAB_6 + time2Str2(seconds) }),
  );
  /**
   * 558 by 616, room for twelve cells at once.
   */
  readonly lst_enemy = this.add(
    new List(() => new OpponentCell(), {
      x: 7,
      y: HEADER + 6,
      width: 3 * CELL.width,
      height: 4 * CELL.height,
      columns: 3,
    }),
  );
  readonly btn_fightlog = this.add(new TextButton(texts.TEXT_LSZC_RES_BTN_LAB_1, 'blue', button(100)));
  /**
   * Switched on and off by `LszcMainLayer`, which also shows it on the tab.
   */
  readonly img_red3 = addRedDot(this.btn_fightlog);
  readonly btn_pro = this.add(new TextButton(texts.TEXT_LSZC_RES_BTN_LAB_2, 'gold', button(286)));
  readonly btn_hf = this.add(new TextButton(texts.TEXT_LSZC_RES_BTN_LAB_3, 'green', button(472)));
  /**
   * Nothing is due until a fight has been shown; `challenge` then puts the function returned by
   * `renew` in its place.
   */
  private isStandingDue = () => false;

  override init() {
    // Makes a handler for the given mode. It opens nothing before the standing is known, and hands
    // over the surrounding dialog so that the window can close it as well.
    const protect = (mode: PROTECT_MODE) => () => {
      if (looting.get()) popUp(UI_Name_LSZC_Protect, dialogAround(this), mode);
    };
    btnAddClick(this.btn_fightlog, () => popUp(UI_Name_GangLog, CMD_TYPE.TYPE_LSZC_RES_LOG));
    btnAddClick(this.btn_pro, protect(PROTECT_MODE.insurance));
    btnAddClick(this.btn_hf, protect(PROTECT_MODE.recovery));
    // When either countdown needs new state, the whole standing is asked for.
    this.lab_time.askAgain = this.lab_refresh.askAgain = this.askSoon;
    // Drops the standing of an earlier opening, so that its opponents can't be challenged.
    looting.set(undefined);
    expectFight(this, [], GROUND.camps);
    this.watch(looting, (standing) => this.updateUI(standing));
  }

  sendCmd() {
    // The dialog stays open here: the message is shown and `onNoGroup` lets it turn to the bosses.
    const noGroup = (text: string) => {
      showTipLayer(text);
      this.onNoGroup?.();
    };
    // The difference is turned into seconds, as `time2Str2` is given seconds elsewhere in this
    // panel too.
    const wait = (until: number) => format(texts.TEXT_LSZC_RES_TIP2, time2Str2((until - getTimeNow()) / SECOND));
    this.ask(
      CMD_LSZC_FIGHT_INFO,
      { unused: -1 },
      {
        failed: showError,
        closed: this.notOpen,
        // Unlike the two answers below, this one closes the dialog, bosses included.
        notSignedUp: () => this.leave(texts.TEXT_LSZC_RES_TIP3),
        notYet: ({ nextGrouping }) => noGroup(wait(nextGrouping)),
        over: () => noGroup(texts.TEXT_LSZC_RES_TIP4),
      },
    );
  }

  private updateUI(standing: Looting | undefined) {
    // Asked for a single unit, since only the icon and the name of the week's resource are used.
    const resource = standing && describeReward(pagesOf(standing.week, 1));
    this.img_icon.skin = resource?.icon ?? '';
    this.lab_res.text = standing?.point ?? '';
    this.lab_lv.text = standing?.weak ?? '';
    // The caption goes when there is no easing to count to.
    this.lab_3.visible = standing?.easesAt !== undefined;
    this.lab_time.until = standing?.easesAt;
    this.lab_refresh.until = standing?.endTime;
    // Without a standing the grid is filled with nothing and so emptied.
    this.lst_enemy.fill(standing?.opponents ?? [], (cell, opponent) => {
      cell.show(opponent, resource?.name ?? '');
      // Bound to this cell's opponent and passed along with a copy of his data. The request is
      // then made by this panel and doesn't depend on the details window, which closes straight
      // after calling it.
      const challenge = () => this.challenge(opponent);
      btnAddClick(cell.img_bg, () => popUp(UI_Name_LSZC_PlayerDetail, { ...opponent, challenge }));
    });
  }

  private challenge(opponent: Opponent) {
    // The list still dates from before the last fight, so a challenge made from it now is ignored.
    if (this.isStandingDue()) return;
    const { name, level, head, icon } = cardOf(opponent);
    // Read as an avatar, his icon can name no other file than a head.
    const right = partyOf({ name, head: icon ? { type: AVATAR.picture, src: icon } : head }, level);
    const show = ({ outcome, script, rewards }: FightOf<typeof CMD_LSZC_FIGHT_FIGHT>) => {
      const setting = { fight: FIGHT_TYPE.TYPE_LSZC_RES, title: TITLE, background: GROUND.camps, right };
      // Any outcome other than `won` is shown as a defeat.
      popUp(UI_Name_YwSwFightLayer, { ...setting, script, rewards, won: outcome === 'won' });
      // The fight may have changed the points and the opponents. The function kept here tells
      // `challenge` whether that renewal is still outstanding.
      this.isStandingDue = renew(() => this.sendCmd());
    };
    const refusals = {
      failed: showError,
      closed: this.notOpen,
      noAttempts: says(texts.TEXT_LSZC_RES_ERROR_2),
      cooling: says(texts.TEXT_LSZC_RES_ERROR_3),
      outdated: says(texts.TEXT_LSZC_RES_ERROR_4),
      lootedOut: says(texts.TEXT_LSZC_RES_ERROR_1),
    };
    // The request carries only the opponent's id; his name, head and level serve the display of
    // the fight.
    askHolding(this, CMD_LSZC_FIGHT_FIGHT, { id: opponent.id }, { ...refusals, ...fought(show) });
  }
}
