/*
 * Shows the two alliances of a season's round side by side, with the challenges left between them
 * and the opponents listed below. The list layer draws everything from `seasonRecord` and draws it
 * anew whenever that changes, so it keeps no copy of its own. It sends no challenge itself: a tap
 * goes to the `Challenger` handed to `init`. A second layer uses the same view without filling it.
 */
import { formatNum } from '@/core/format';
import * as common from '@/core/texts';
import { Box, Label, Picture } from '@/engine';
import { AllianceFlag } from '@/ui/kit/AllianceFlag';
import { Board, backdrop } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PlayerRow } from '@/ui/kit/PlayerRow';
import { WellList } from '@/ui/kit/WellList';
import { Dialog, screen, UI_Name_NewGangBattleFightList, UI_Name_NewGangBattleRecord } from '@/ui/screens';
import { ABOVE, PAINTING } from './art';
import type { MatchedAlliance, SeasonOpponent, SeasonRecord } from './messages';
import { BADGES, challengesLeft, flagOf, foeOf, offerChallenge, SIDE_COLOR, wasChallenged, withServer } from './parts';
import { seasonRecord } from './state';
import { TEXT_NEW_GANGBATTLE_BYE, TEXT_NEW_GANGBATTLE_FIGHTLIST_LAB_1 } from './texts';

/**
 * Merged into the engine-wide list of screens for the type checker only; the calls of `screen` at
 * the end do the registering at run time.
 */
declare module '@/ui/screens' {
  interface Screens {
    NewGangBattleFightListLayer: NewGangBattleFightListLayer;
    NewGangBattleRecodeLayer: NewGangBattleRecordLayer;
  }
}

/** One of the round's two alliances; x is its middle. */
class Side extends Box {
  /**
   * Declared before the labels, because their initialisers spread it.
   */
  private readonly words = { width: 204, align: 'center', anchor: 0.5 } as const;
  readonly img_flag = this.add(new AllianceFlag({ y: 228, scale: 1.15 }));
  readonly lab_name = this.add(new Label('', { ...LOOK.light, ...this.words, y: 316 }));
  readonly lab_owner = this.add(new Label('', { ...LOOK.lightNote, ...this.words, y: 344 }));
  readonly lab_fight = this.add(new Label('', { ...LOOK.lightNote, ...this.words, y: 368 }));
  readonly lab_jifen = this.add(new Label('', { ...LOOK.lightNote, ...this.words, y: 392 }));

  constructor(x: number, color: string) {
    // Hidden until `show` brings an alliance, so that no empty flag or blank lines are seen before
    // the record is there.
    super({ x, visible: false });
    for (const label of [this.lab_name, this.lab_owner, this.lab_fight, this.lab_jifen]) label.color = color;
  }

  /**
   * Can be called again at any time. Without an alliance the whole side disappears and its old
   * texts stay unseen; with one, each part is set anew.
   */
  show(alliance: MatchedAlliance | undefined) {
    this.visible = Boolean(alliance);
    if (!alliance) return;
    this.img_flag.show(flagOf(alliance));
    this.lab_name.text = withServer(alliance.sid, alliance.name);
    this.lab_owner.text = common.TEXT_GANG_MG_INFO2 + alliance.owner;
    this.lab_fight.text = common.TEXT_GANG_MG_INFO19 + alliance.power;
    this.lab_jifen.text = common.TEXT_YWDJ_LAB_1 + alliance.score;
  }
}

class OpponentRow extends PlayerRow {
  /**
   * Placed from the right edge, so badge and button keep their distance to it whatever width the
   * list gives the row.
   */
  readonly img_1 = this.add(new Picture('', { x: this.width - 206, y: this.height / 2, width: 84, anchor: 0.5 }));
  readonly btn_fight = this.add(
    new TextButton('', 'red', { x: this.width - 80, y: this.height / 2, width: 128, height: 56 }),
  );

  constructor(width: number) {
    super({ width, roomRight: 240 });
  }

  showOpponent({ pinfo, power }: SeasonOpponent, place: number) {
    this.show({ ...pinfo, note: common.TEXT_SETTING_8 + formatNum(power) });
    // A place that has no badge gets an empty skin, which also removes the badge of an opponent
    // shown here before.
    this.img_1.skin = BADGES[place] ?? '';
  }
}

/**
 * Spread after a look, so its values win over those of the look.
 */
const MIDDLE = { x: 320, anchor: 0.5 };

class MatchView extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ ...ABOVE, title: 'word/kfz_tiaozhanliebiao.png', painting: PAINTING.fleets }));
  /**
   * Both sides stand 174 from the middle at 320: 320 - 174 = 146 and 320 + 174 = 494. Labels 204
   * wide thus reach from 44 to 248 and from 392 to 596, leaving the centre to the counter.
   */
  readonly side1 = this.add(new Side(146, SIDE_COLOR.own));
  readonly side2 = this.add(new Side(494, SIDE_COLOR.foe));
  readonly lab_1 = this.add(new Label('', { ...LOOK.light, ...MIDDLE, y: 316 }));
  readonly lab_times = this.add(new Label('', { ...LOOK.menu, ...MIDDLE, size: 36, color: COLOR.gold, y: 353 }));
  readonly lab_xuruo = this.add(new Label('', { ...LOOK.lightNote, ...MIDDLE, y: 392 }));
  readonly lst_player = this.add(
    new WellList((width) => new OpponentRow(width), {
      x: 40,
      y: 426,
      width: 560,
      height: 562,
      empty: TEXT_NEW_GANGBATTLE_BYE,
    }),
  );
}

/** The season's screen, which sends the challenges and plays them. */
interface Challenger {
  fightPlayer(opponent: SeasonOpponent): void;
}

/** Both alliances of the round, and everybody who may be challenged. */
export class NewGangBattleFightListLayer extends MatchView {
  override init(parUI?: Challenger) {
    this.lab_1.text = TEXT_NEW_GANGBATTLE_FIGHTLIST_LAB_1;
    // The record may still be undefined; then nothing is drawn and the sides stay hidden until it
    // arrives.
    this.watch(seasonRecord, (record) => record && this.updateUI(record, parUI));
  }

  private updateUI(record: SeasonRecord, parUI?: Challenger) {
    this.side1.show(record.union);
    this.side2.show(foeOf(record));
    this.lab_times.text = challengesLeft(record);
    this.lab_xuruo.text = common.TEXT_LSZC_RES_LAB_2 + record.player.weak;
    // A record without `vslist` counts as an empty list, so the rows of an earlier record do not
    // remain.
    this.lst_player.fill(record.vslist ?? [], (row, opponent, place) => {
      row.showOpponent(opponent, place);
      // Each redraw ties the button to the opponent now in the row, as the row may have shown
      // another one before. Opened without a `Challenger`, the screen still lists everybody, but
      // the callback does nothing.
      offerChallenge(row.btn_fight, wasChallenged(record, opponent), () => parUI?.fightPlayer(opponent));
    });
  }
}

/** Nothing leads here, and it can only be closed: the season's records are in the alliance's log. */
class NewGangBattleRecordLayer extends MatchView {}

screen(UI_Name_NewGangBattleFightList, NewGangBattleFightListLayer);
screen(UI_Name_NewGangBattleRecord, NewGangBattleRecordLayer);
