/*
 * Shows the ranking of one group and lets the player step to its neighbours with two arrows.
 * Opening and stepping both go through `askFor`, and the reply alone moves the screen on: `show`
 * stores the group it was sent, then sets title, arrows, footnote and rows from it. The player's
 * own rank appears only while his own group is on display.
 */
import { format } from '@/core/format';
import { Button, Label } from '@/engine';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { Ranking } from '@/ui/kit/Ranking';
import { Dialog, screen, UI_Name_TXDYSaiKuang } from '@/ui/screens';
import { CMD_TXDY_XZS_RANK, type SeasonInfo, type Standings } from './messages';
import { footnote, PhaseLine, seasonHeading, serverOf, TXDYErrorCode, WELL, WINDOW } from './parts';
import { GROUPS } from './rules';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    TXDYSaiKuangLayer: TXDYSaiKuangLayer;
  }
}

const GROUP_Y = 190;
const HEAD_ROOM = 116;

/**
 * Group 0 means the player is in no group and is tested first, since his rank then says nothing.
 * Rank 0 means he is in a group but not ranked.
 */
function ownStanding({ group, rank }: Standings) {
  if (group === 0) return texts.TEXT_TXDY_XZSK_INFO3;
  return rank === 0 ? texts.TEXT_TXDY_XZSK_INFO7 : format(texts.TEXT_TXDY_XZSK_INFO6, rank);
}

/** The standings of one group at a time. */
export class TXDYSaiKuangLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ ...WINDOW, title: 'word/bt_xzsk.png' }));
  readonly btn_left = this.add(new Button('tongyong/arrow_left.png', { x: 190, y: GROUP_Y }));
  readonly btn_right = this.add(new Button('tongyong/xiaojiantou.png', { x: 450, y: GROUP_Y }));
  readonly lab_group = this.add(
    new Label('', { ...LOOK.heading, size: 38, color: COLOR.cinnabar, x: 320, y: GROUP_Y, anchor: 0.5 }),
  );
  readonly phaseLine = this.add(new PhaseLine({ x: 320, y: 246 }));
  readonly list_array = this.add(
    new Ranking({ ...WELL, y: WELL.y + HEAD_ROOM, height: WELL.height - HEAD_ROOM, ownLine: false }),
  );
  readonly lab_status = this.add(footnote(''));
  /** The one last shown: a step that the server refuses leads nowhere. */
  private group = 0;

  /**
   * Without a group the request carries 0, and the reply's `listgroup` tells which group is really
   * shown.
   */
  override init(info: SeasonInfo, group = 0) {
    this.group = group;
    this.phaseLine.show(seasonHeading(info), info.time);
    btnAddClick(this.btn_left, () => this.step(-1));
    btnAddClick(this.btn_right, () => this.step(1));
    this.askFor(group);
  }

  protected override get details() {
    return [this.btn_left, this.btn_right];
  }

  /**
   * Counts from the group last shown without storing the result. From 7 a step up asks for 8; if
   * that is refused, the next tap asks for 8 again and not for 9. Steps to 0 or beyond `GROUPS`
   * are dropped.
   */
  private step(by: number) {
    const group = this.group + by;
    if (group >= 1 && group <= GROUPS) this.askFor(group);
  }

  private askFor(group: number) {
    this.ask(CMD_TXDY_XZS_RANK, { group }, { done: ({ info }) => this.show(info), other: TXDYErrorCode });
  }

  private show(standings: Standings) {
    const { listgroup, group, rank, list } = standings;
    // `listgroup` is the group on display and `group` the player's own; `rank` belongs to the
    // latter, so it must not be shown beside another group's rows.
    const isOwn = listgroup === group;
    this.group = listgroup;
    this.lab_group.text = format(texts.TEXT_TXDY_XZSK_INFO1, listgroup);
    this.btn_left.grey = listgroup <= 1;
    this.btn_right.grey = listgroup >= GROUPS;
    this.lab_status.text = isOwn ? ownStanding(standings) : '';
    // Ranks come from the position in the reply, so the list must arrive in order, best first.
    const rows = list.map((player, index) => ({
      ...player,
      rank: index + 1,
      note: `${serverOf(player)}  ${texts.TEXT_TXDY_XZSK_INFO4}${player.fight}`,
      value: texts.TEXT_TXDY_XZSK_INFO5 + player.score,
    }));
    this.list_array.show(rows, isOwn ? { rank } : undefined);
    // Each reply brings a whole new list, which should be read from its top and not from where the
    // last one was scrolled to.
    this.list_array.lst_rank.scrollToIndex(0);
  }
}

screen(UI_Name_TXDYSaiKuang, TXDYSaiKuangLayer);
